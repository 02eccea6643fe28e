// A list of rows, filled from the top (or from the left), whose cost is that of the rows in view.
//
//     auto& list = node<TableView>("list");               <table name="list" cell="itemCell.lyt" gap="8" .../>
//     list.setRows(int(items.size()), [this](Node& cell, int row) { cell.find<Label>("nameLabel")->setText(items[row].name); });
//     list.onTap([this](int row) { open(items[row]); });
//
// A cell is made when its row comes into view, and dies when it is gone; a row is as long as its cell, and a cell that changes
// its size moves the others. Ready-made cells (`append`, `insert`) live as long as their row. Whatever changes above the part in
// view, the player goes on looking at the same rows. Row numbers begin with 0 and shift with what is inserted: a button in a cell
// asks `rowOf` for its own.
#pragma once

#include <any>
#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "engine/ScrollView.h"

namespace engine {

class TableView : public ScrollView {
 public:
    explicit TableView(Direction direction = Direction::vertical) : ScrollView(direction) {}

    // --- rows made on demand
    using FillCell = std::function<void(Node& cell, int row)>;
    using Make = std::function<Ref<Node>(int row)>;
    void setCell(std::string layout) { cellLayout = std::move(layout); }
    void setRows(int count, FillCell fill);  // cells of the layout given by `setCell`
    void setRows(int count, Make make);
    // The same list after a change. It stays where it is scrolled to, and its cells are made anew.
    void changeRows(int count, Make make);
    void insertRows(int row, int count = 1);  // after the data has changed likewise
    void eraseRows(int row, int count = 1);
    void rebuild(int row);        // makes the cell anew
    void reload(int count = -1);  // all cells, perhaps of another number of rows; the offset stays

    // --- rows that show what is so now: who calls these every second costs next to nothing while all is the same
    // A row's key tells whom or what it shows. Its cell stays with it wherever it goes, and so does a finger that rests there.
    // Ready-made rows in front stay, too.
    using Keys = std::vector<std::string>;
    template <class Rows, class Key>
    static Keys keysOf(const Rows& rows, Key key) {  // a number or a text that belongs to each
        Keys keys;
        for (const auto& row : rows)
            if constexpr (requires { std::to_string(std::invoke(key, row)); })
                keys.push_back(std::to_string(std::invoke(key, row)));
            else keys.push_back(std::invoke(key, row));
        return keys;
    }
    void updateRows(Keys keys);  // fills the cells again, by a `FillCell` that sets all it ever changes; what a `Make` made stays
    void updateRows(Keys keys, FillCell fill);             // ... by this one from now on
    void updateRows(Keys keys, Make make, FillCell fill);  // ... cells of several layouts, which are made empty
    void updateRows();                                     // the same rows
    // Makes a cell anew when `looks` changes, but not below a finger.
    struct RowState {
        std::string key, looks;
    };
    void updateChangedRows(std::vector<RowState> rows);
    std::string keyOf(const Node& inCell) const;  // empty for a row without one

    // --- ready-made rows
    void append(Ref<Node> cell) { insert(rows(), std::move(cell)); }
    void insert(int row, Ref<Node> cell);
    void clear();

    int rows() const { return int(all.size()); }
    Node* cell(int row) const;            // nullptr while its row is out of view, unless it is ready-made
    Node& show(int row);                  // scrolls to the row; gives its cell
    int rowOf(const Node& inCell) const;  // -1 when it stands in none
    // A node by its path, such as "list[12]/useBtn": the row is scrolled into view.
    static Node* lookUp(Node& root, std::string_view path);
    std::any& userData(int row) { return all.at(row).userData; }  // whatever belongs to the row
    Rect rowBounds(int row);                                      // in the world, also of a row out of view
    int liveCells() const;

    void setGap(float points) { gap = points, stale = true; }
    void setPadding(float points) { padding = points, stale = true; }  // before the first and behind the last row

    void setNotice(std::string text) { notice = std::move(text); }  // stands there when `clear` or `setRows` leave no row
    void setNoticeColor(Color color) { noticeColor = color; }
    void setNoticePicture(std::string picture) { noticePicture = std::move(picture); }  // above the notice

    // Taps beside the buttons of a cell; the row gives way under the finger.
    using ScrollView::onTap;
    void onTap(std::function<void(int row)> listener) { rowTapped = std::move(listener); }

    // Told in every frame in which the end is in view.
    void onEnd(std::function<void()> listener) { ended = std::move(listener); }

    // Pulled past an edge and let go, the list asks for more and waits until `endPull`.
    enum class Edge { start, end };
    struct Pull {
        std::string pulling, release;  // what the sign says before and after the point of no return
        std::function<void()> load;
    };
    void onPull(Edge edge, Pull pull);
    void endPull(Edge edge);

    void setSize(Size size) override;
    Node* tapTarget(Vec2 world) override;
    bool touchBegan(const Touch& touch) override;
    bool touchMoved(const Touch& touch) override;
    void touchEnded(const Touch& touch) override;
    void touchCancelled(const Touch& touch) override;
    void update(float seconds) override;

    static void registerElement();  // the element `table`

 protected:
    void moved() override;
    void released() override;
    void tap(Vec2 inContent) override;
    bool scrollable() const override;
    float contentHeight() const override;
    void drawPart(Canvas& canvas, Node& part) override;

 private:
    struct Row {
        float length = 0, start = 0;
        Ref<Node> cell;
        bool kept = false;   // ready-made
        bool known = false;  // the length is that of a cell, no guess
        RowState shown;
        std::any userData;
    };
    struct PullState : Pull {
        bool enabled = false, loading = false;
        Node* sign = nullptr;
    };
    bool across() const { return direction() == Direction::horizontal; }
    Make filled(Make make, FillCell fill);
    Make filled(FillCell fill);
    float lengthOf(const Node& cell) const;
    float room() const { return across() ? size().w : size().h; }
    float done() const { return across() ? offset().x : offset().y; }
    void measure();
    int rowAt(float position) const;
    int rowAt(Vec2 inContent) const;  // -1 between the rows
    void fill();
    void makeCell(int row);
    void dropCell(Row& row);
    void place(const Row& row);
    bool resized(int row);
    void addRows(int row, std::vector<Row> added);
    void arrange(std::vector<RowState> rows);
    void showPull(Edge edge);
    void showNotice();
    float pulledBy(Edge edge) const;

    std::vector<Row> all;
    Make make;
    FillCell fillAgain;
    std::string cellLayout, notice, noticePicture;
    std::optional<Color> noticeColor;
    Node* noticeSign = nullptr;
    float gap = 0, padding = 0, guess = 0, total = 0;
    bool stale = true, filling = false;
    Weak<Node> pressed;
    std::function<void(int)> rowTapped;
    std::function<void()> ended;
    PullState pulls[2];
};

}  // namespace engine
