// A list of rows, from top to bottom or from left to right. Only rows near the visible part need cells (nodes).
//
//     auto& list = node<TableView>("list");               <table name="list" cell="itemCell.lyt" gap="8" .../>
//     list.setRows(int(items.size()), [this](Node& cell, int row) { cell.find<Label>("nameLabel")->setText(items[row].name); });
//     list.onTap([this](int row) { open(items[row]); });
//
// A row is as long as its cell, and moves the others when the cell's size changes. Ready-made cells (`append`, `insert`) live as
// long as their row. Changes above the visible part leave the visible rows in place. Row numbers begin with 0 and shift when rows
// are inserted, so a button in a cell gets its current row from `rowOf`.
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
    // Shows the same list after a change: keeps the scroll position, and creates the cells again.
    void changeRows(int count, Make make);
    void insertRows(int row, int count = 1);  // call this or `eraseRows` when the data has changed
    void eraseRows(int row, int count = 1);
    void rebuild(int row);        // creates the cell again
    void reload(int count = -1);  // creates the cells again, for `count` rows if given; keeps the scroll position

    // --- updating rows: cheap while nothing changes, so that it may be done every second
    // The key of a row identifies what it shows. A row that remains keeps its cell, and a touch on it, even if it moves.
    // Ready-made rows at the start of the list stay as they are.
    using Keys = std::vector<std::string>;
    template <class Rows, class Key>
    static Keys keysOf(const Rows& rows, Key key) {  // `key` yields a number or a text
        Keys keys;
        for (const auto& row : rows)
            if constexpr (requires { std::to_string(std::invoke(key, row)); })
                keys.push_back(std::to_string(std::invoke(key, row)));
            else keys.push_back(std::invoke(key, row));
        return keys;
    }
    // Updates the rows and fills their cells again: `FillCell` must set all that it ever changes. Cells made by a `Make` alone
    // stay as they are.
    void updateRows(Keys keys);
    void updateRows(Keys keys, FillCell fill);             // sets a new `FillCell`
    void updateRows(Keys keys, Make make, FillCell fill);  // for several layouts: `make` creates empty cells
    void updateRows();                                     // fills the same rows again
    // Updates the rows, and recreates cells whose `looks` have changed, except while they are touched.
    struct RowState {
        std::string key, looks;
    };
    void updateChangedRows(std::vector<RowState> rows);
    std::string keyOf(const Node& inCell) const;  // empty if the node is in no row with a key

    // --- ready-made rows
    void append(Ref<Node> cell) { insert(rows(), std::move(cell)); }
    void insert(int row, Ref<Node> cell);
    void clear();

    int rows() const { return int(all.size()); }
    Node* cell(int row) const;            // may be nullptr while its row is out of view, unless it is ready-made
    Node& show(int row);                  // scrolls to the row, and returns its cell
    int rowOf(const Node& inCell) const;  // -1 if the node is in no cell
    // Returns the node at a path such as "list[12]/useBtn", after scrolling to the row; nullptr if there is none.
    static Node* lookUp(Node& root, std::string_view path);
    std::any& userData(int row) { return all.at(row).userData; }  // for the caller's own data
    Rect rowBounds(int row);  // in world coordinates; may be an estimate while the row is not visible
    int liveCells() const;

    void setGap(float points) {
        gap = points;
        stale = true;
    }
    // Sets the space before the first row and behind the last one.
    void setPadding(float points) {
        padding = points;
        stale = true;
    }

    void setNotice(std::string text) { notice = std::move(text); }  // shown when a change leaves no rows
    void setNoticeColor(Color color) { noticeColor = color; }
    void setNoticePicture(std::string picture) { noticePicture = std::move(picture); }  // above the notice

    // Sets the listener for taps on a row outside of its buttons. The row shrinks while it is pressed.
    using ScrollView::onTap;
    void onTap(std::function<void(int row)> listener) { rowTapped = std::move(listener); }

    // The listener is called in each frame in which the list is at its end, even while the list is hidden.
    void onEnd(std::function<void()> listener) { ended = std::move(listener); }

    // While the player pulls a vertical list past an edge, a sign is shown. If the player pulls far enough and lets go, `load` is
    // called, and the sign stays until `endPull`.
    enum class Edge { start, end };
    struct Pull {
        std::string pulling, release;  // texts of the sign while the pull is too short, and when it is long enough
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

    static void registerElement();  // the layout element `table`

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
        bool readyMade = false;  // from `append` or `insert`
        bool measured = false;   // `length` was measured, not estimated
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
    int rowAt(Vec2 inContent) const;  // -1 outside of the rows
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
    float gap = 0, padding = 0, estimate = 0, total = 0;
    bool stale = true, filling = false;
    Weak<Node> pressed;
    std::function<void(int)> rowTapped;
    std::function<void()> ended;
    PullState pulls[2];
};

}  // namespace engine
