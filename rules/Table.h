// Game data tables: typed rows, keyed by id, from JSON files. A module is one such file, which can have several tables.
//
//     struct FarmLevel {
//         int food = 0;
//         std::vector<Amount> items;
//         void read(Row& row) { row("food", food)("items", items); }
//     };
//     inline const Table<FarmLevel> building_3{"Configure/config_gp/Building", "building_3"};
//
// A table loads its file on its first use, unless `loadModule` has done so before. Later, it changes only if another file
// replaces its own: that of an update, of another kingdom or of `--server choose`. All references to its rows are invalid from
// then on.
#pragma once

#include <charconv>
#include <cstdint>
#include <map>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace rules {

class TableBase;

// The key of a text that the player sees. Screens translate it when they show it.
struct TextKey {
    std::string key;
    bool empty() const { return key.empty(); }
};

// Reads the columns of one row. If the row lacks a column, `into` keeps its value.
class Row {
 public:
    Row(const void* json, const TableBase& table, std::string_view id) : json(json), table(table), id(id) {}

    Row& operator()(const char* column, int& into);
    Row& operator()(const char* column, int64_t& into);
    Row& operator()(const char* column, double& into);
    Row& operator()(const char* column, bool& into);
    Row& operator()(const char* column, std::string& into);
    Row& operator()(const char* column, TextKey& into) { return (*this)(column, into.key); }
    Row& operator()(const char* column, std::vector<int>& into);
    Row& operator()(const char* column, std::vector<double>& into);  // a single number is a list of one
    Row& operator()(const char* column, std::vector<std::string>& into);

    // Reads a record, or a list of records, whose type has a `read` function. A missing list is read as an empty one.
    template <class T>
    Row& operator()(const char* column, T& into) {
        if (const void* found = member(column)) into.read(*Row(found, table, id).self());
        return *this;
    }
    template <class T>
    Row& operator()(const char* column, std::vector<T>& into) {
        const void* list = member(column);
        into.resize(list ? length(list) : 0);
        for (size_t i = 0; i < into.size(); ++i) into[i].read(*Row(element(list, i), table, id).self());
        return *this;
    }

    // Reads an id, or a list of ids, of rows in another table; a single 0 means none. `checkTables` reports ids without a row.
    Row& link(const char* column, int& into, const TableBase& other);
    Row& link(const char* column, std::vector<int>& into, const TableBase& other);

    bool has(const char* column) const { return member(column) != nullptr; }

 private:
    template <class T>
    Row& value(const char* column, T& into, const char* kind);
    Row* self() { return this; }
    const void* member(const char* column) const;
    static size_t length(const void* list);
    static const void* element(const void* list, size_t index);

    const void* json;
    const TableBase& table;
    std::string_view id;
};

// The part of a table that does not depend on the type of its rows.
class TableBase {
 public:
    TableBase(const char* module, const char* name);
    TableBase(const TableBase&) = delete;

    const std::string& moduleName() const { return module; }
    const char* tableName() const { return name; }
    bool loaded() const { return isLoaded; }

    // Reads this table from another module.
    void load(const std::string& otherModule) const;

    virtual bool contains(std::string_view id) const = 0;
    virtual size_t size() const = 0;

 protected:
    ~TableBase() = default;
    void ensureLoaded() const {
        if (!isLoaded) loadWholeFile();
    }
    void reportMissing(std::string_view id) const;

 private:
    friend struct TableLoader;
    void loadWholeFile() const;
    virtual void clear() const = 0;
    virtual bool add(std::string_view id, const void* json) const = 0;  // false if the id is a duplicate or no valid key

    mutable std::string module;
    const char* name;
    mutable bool isLoaded = false;
};

namespace detail {
inline bool toKey(std::string_view id, int& key) {
    auto [end, error] = std::from_chars(id.data(), id.data() + id.size(), key);
    return error == std::errc() && end == id.data() + id.size();
}
inline bool toKey(std::string_view id, std::string& key) {
    key = id;
    return true;
}
inline std::string toText(int key) { return std::to_string(key); }
inline const std::string& toText(const std::string& key) { return key; }
}  // namespace detail

// Rows in the order of their file; `Key` is int for numbered rows and std::string for named ones.
template <class R, class Key = int>
class Table final : public TableBase {
 public:
    using TableBase::TableBase;

    // Returns a row, or nullptr if there is none. Use it for ids that came from a server or a player.
    const R* find(const Key& key) const {
        ensureLoaded();
        auto found = index.find(key);
        return found == index.end() ? nullptr : &rows[found->second].second;
    }
    // Returns a row. If it is missing, reports that and returns an empty row.
    const R& at(const Key& key) const {
        if (const R* row = find(key)) return *row;
        reportMissing(detail::toText(key));
        static const R none{};
        return none;
    }

    auto begin() const { return loadedRows().begin(); }  // pairs of key and row
    auto end() const { return loadedRows().end(); }
    size_t size() const override { return loadedRows().size(); }
    bool contains(std::string_view id) const override {
        Key key{};
        return detail::toKey(id, key) && find(key);
    }

 private:
    const std::vector<std::pair<Key, R>>& loadedRows() const {
        ensureLoaded();
        return rows;
    }
    void clear() const override {
        rows.clear();
        index.clear();
    }
    bool add(std::string_view id, const void* json) const override {
        Key key{};
        if (!detail::toKey(id, key) || !index.try_emplace(key, rows.size()).second) return false;
        Row row(json, *this, id);
        rows.emplace_back(std::move(key), R{}).second.read(row);
        return true;
    }

    mutable std::vector<std::pair<Key, R>> rows;
    mutable std::map<Key, size_t> index;
};

template <class R>
using NamedTable = Table<R, std::string>;

// The folder that contains Configure/.
void setTableFolder(std::string folder);
const std::string& tableFolder();
void updateTables(std::string folder);  // the files in `folder` replace those of the same name

// Returns the files whose tables are not all loaded yet. The loading screen loads them one after the other.
std::vector<std::string> modulesToLoad();
void loadModule(const std::string& module);

// Some files have a variant for each kind of kingdom. After a call with "eventConfig_4", the tables of "eventConfig_1" are read
// from there.
void loadVariant(const std::string& module);

// Loads all tables and returns their errors: links to missing rows, invalid values, and tables that no code reads.
std::vector<std::string> checkTables();

// Sets the function that gets errors in tables; by default, they are printed to stderr.
using TableReporter = void (*)(const std::string&);
void reportTablesTo(TableReporter);

}  // namespace rules
