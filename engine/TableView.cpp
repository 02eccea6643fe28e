/*
 * Keeps a scrolling list of rows and gives cells just to those near the view. Each row has a start
 * and a length along the list. Changes mark these as stale, `measure` lays the rows out again, and
 * `fill` then creates, measures and drops cells until the range near the view is stable.
 * Scrolling, each frame and each change of the rows lead to `fill`. When lengths above the view
 * change, the scroll position shifts by the same amount, so that the visible rows stay in place.
 * Code that reads row starts must call `measure` first or run after it.
 */
#include "engine/TableView.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <cstdlib>
#include <iterator>
#include <map>

#include "engine/Canvas.h"
#include "engine/Constraints.h"
#include "engine/Files.h"
#include "engine/Guard.h"
#include "engine/Label.h"
#include "engine/Layout.h"
#include "engine/Sprite.h"
#include "engine/Stage.h"
#include "engine/Touch.h"

namespace engine {

namespace {
// The gap between this distance and `behind` keeps cells from being made and dropped in turn: one
// created 80 points from the view stays until it is more than 400 away.
constexpr float ahead = 80;    // cells that are nearer to the view than this, in points, are created
constexpr float behind = 400;  // cells that are farther from the view are removed
constexpr float pullFar = 80;  // points that the list must be pulled to load more
}  // namespace

// --- rows

TableView::Make TableView::filled(Make make, FillCell fill) {
    // Kept apart from the returned maker, so that `updateRows` can fill existing cells again
    // without making new ones.
    fillAgain = fill;
    return [make = std::move(make), fill = std::move(fill)](int row) {
        Ref<Node> cell = make(row);
        fill(*cell, row);
        return cell;
    };
}

TableView::Make TableView::filled(FillCell fill) {
    // Reads `cellLayout` and the size at each call, so a later `setCell` or `setSize` counts for
    // cells made after it.
    auto load = [this](int) { return Layout::load(cellLayout, across() ? Size{0, size().h} : Size{size().w, 0}); };
    return filled(load, std::move(fill));
}

void TableView::setRows(int count, FillCell fill) { setRows(count, filled(std::move(fill))); }
// Starts from nothing: even ready-made rows go, and the list returns to its beginning.
// `changeRows` keeps both.
void TableView::setRows(int count, Make maker) {
    clear();
    setOffset({});
    changeRows(count, std::move(maker));
}

void TableView::changeRows(int count, Make maker) {
    make = std::move(maker);
    reload(count);
}

void TableView::clear() {
    for (Row& row : all)
        if (row.cell) row.cell->remove();
    all.clear();
    // The next rows may have cells of another length, so the first one measured sets the estimate
    // anew.
    estimate = 0;
    stale = true;
    showNotice();
}

// `row` is limited to 0 up to `rows()`, where the latter appends.
void TableView::addRows(int row, std::vector<Row> added) {
    if (added.empty()) return;
    measure();
    row = std::clamp(row, 0, rows());
    // Rows inserted before one that begins above the view push the visible rows away, so the
    // scroll position follows. With a gap of 8, two new rows of 50 points shift it by 116. Rows
    // appended at the end need no shift.
    if (row < rows() && all[row].start < done()) {
        float length = 0;
        for (Row& each : added) length += each.length + gap;
        shift({length, length});
    }
    all.insert(all.begin() + row, std::make_move_iterator(added.begin()), std::make_move_iterator(added.end()));
    stale = true;
    showNotice();
    fill();
}

// The new rows have the estimated length until their cells are made. Before the first measurement
// this is 0, and `resized` corrects it for all unmeasured rows at once.
void TableView::insertRows(int row, int count) {
    std::vector<Row> added(std::max(0, count));
    for (Row& each : added) each.length = estimate;
    addRows(row, std::move(added));
}

// The cell is measured here but not yet added to the content; `fill` does this once the row is
// near the view.
void TableView::insert(int row, Ref<Node> cell) {
    std::vector<Row> added(1);
    added[0] = {.length = lengthOf(*cell), .cell = cell, .readyMade = true, .measured = true};
    addRows(row, std::move(added));
}

void TableView::eraseRows(int row, int count) {
    measure();
    // The end is computed before `row` is limited, so a part of the range before row 0 is not made
    // up for: `eraseRows(-1, 3)` erases rows 0 and 1.
    int end = std::min(rows(), row + count);
    row = std::max(row, 0);
    float above = 0;
    for (int i = row; i < end; ++i) {
        // Counts only rows that end above the view. One that is partly visible leaves a hole, into
        // which the rows behind it move.
        if (all[i].start + all[i].length <= done()) above += all[i].length + gap;
        if (all[i].cell) all[i].cell->remove();
    }
    if (row >= end) return;
    all.erase(all.begin() + row, all.begin() + end);
    shift({-above, -above});
    stale = true;
    showNotice();
    fill();
}

// The row keeps its old length until the new cell is measured, so the others do not jump. A
// ready-made cell stays, since the list could not make it again. Throws if there is no such row.
void TableView::rebuild(int row) {
    if (!all.at(row).readyMade) dropCell(all[row]);
    fill();
}

// Row lengths survive, which is what keeps the scroll position meaningful. `count` includes
// ready-made rows, and those beyond it are erased like others.
void TableView::reload(int count) {
    for (Row& row : all)
        if (!row.readyMade) dropCell(row);
    if (count >= 0 && count < rows()) eraseRows(count, rows() - count);
    if (count > rows()) insertRows(rows(), count - rows());
    showNotice();  // its text may have changed
    fill();
}

// Replaces the rows behind the ready-made ones at the start. Rows whose key remains keep their cells.
void TableView::arrange(std::vector<RowState> rows) {
    auto front = std::ranges::find(all, false, &Row::readyMade);
    auto keyOf = [](const Row& row) -> const std::string& { return row.shown.key; };
    // The cheap way out when the same keys come in the same order. It does not compare `looks`;
    // `updateChangedRows` does that afterwards.
    if (std::ranges::equal(front, all.end(), rows.begin(), rows.end(), {}, keyOf, &RowState::key)) return;
    // Brings the old starts up to date, because they are compared with the new ones below.
    measure();
    std::vector<Row> before(std::make_move_iterator(front), std::make_move_iterator(all.end()));
    all.erase(front, all.end());
    // Keys may occur twice; equal ones are matched in their order. If a, b, a becomes a, a, c, the
    // former rows 0 and 2 are reused, c is new, b is dropped, and `places` is 1, 0, 2.
    std::multimap<std::string, size_t> known;
    for (size_t i = 0; i < before.size(); ++i) known.emplace(keyOf(before[i]), i);
    std::vector<size_t> places(before.size());  // the new number of each former row, plus 1; 0 if it is gone
    for (RowState& each : rows) {
        auto found = known.lower_bound(each.key);
        if (found != known.end() && found->first == each.key) {
            places[found->second] = all.size() + 1;
            // Moving a row takes its cell away but leaves `start` and `length` readable in
            // `before`, which the search for the scroll position relies on. The row also keeps its
            // old `looks`, so `updateChangedRows` can notice a difference.
            all.push_back(std::move(before[found->second]));
            known.erase(found);
        } else {
            all.push_back({.length = estimate, .shown = std::move(each)});
        }
    }
    for (auto& [key, i] : known) dropCell(before[i]);
    stale = true;
    measure();
    // Scrolls along with the visible row that has moved least, if the first replaced row starts above the view.
    std::optional<float> moved;
    for (size_t i = 0; i < before.size() && before[0].start < done(); ++i) {
        // Only rows that were visible and still exist can guide the view. If one of them moved by
        // 300 points and another by 50, the view follows the second.
        if (!places[i] || before[i].start + before[i].length <= done() || before[i].start > done() + room()) continue;
        float by = all[places[i] - 1].start - before[i].start;
        if (!moved || std::abs(by) < std::abs(*moved)) moved = by;
    }
    if (moved) shift({*moved, *moved});
    showNotice();
    fill();
}

void TableView::updateRows(Keys keys) {
    std::vector<RowState> rows;
    for (std::string& key : keys) rows.push_back({std::move(key), {}});
    arrange(std::move(rows));
    // Also reaches cells that `arrange` has just made and filled, so filling a cell twice must do
    // no harm.
    updateRows();
    showNotice();  // its text may have changed
}

void TableView::updateRows(Keys keys, FillCell fill) {
    // Set before the rows are arranged, because that may already create cells.
    make = filled(std::move(fill));
    updateRows(std::move(keys));
}

void TableView::updateRows(Keys keys, Make maker, FillCell fill) {
    make = filled(std::move(maker), std::move(fill));
    updateRows(std::move(keys));
}

void TableView::updateRows() {
    for (int row = 0; row < rows() && fillAgain; ++row)
        if (all[row].cell && !all[row].readyMade) guard(fillAgain, *all[row].cell, row);
}

void TableView::updateChangedRows(std::vector<RowState> rows) {
    arrange(rows);
    // The rows with keys come last, so this is the number of ready-made rows before them.
    size_t first = all.size() - rows.size();
    for (size_t i = 0; i < rows.size(); ++i) {
        Row& row = all[first + i];
        if (row.shown.looks == rows[i].looks) continue;
        // A touched row also keeps its old `looks`, so the next call finds the difference again
        // and recreates the cell once the touch is over.
        if (row.cell && (pressed.get() == row.cell.get() || Stage::get().isHeld(*row.cell))) continue;
        row.shown = std::move(rows[i]);
        dropCell(row);
    }
    fill();
}

std::string TableView::keyOf(const Node& inCell) const {
    int row = rowOf(inCell);
    return row < 0 ? "" : all[row].shown.key;
}

Node* TableView::cell(int row) const { return row >= 0 && row < rows() ? all[row].cell.get() : nullptr; }

Node& TableView::show(int row) {
    for (int round = 0; round < 3; ++round) {  // repeats, since measuring new rows moves the others
        measure();
        const Row& r = all.at(row);
        // A row above the view, or longer than it, is aligned with the view's start. Otherwise the
        // list moves just far enough to show the row's end: in a view of 600 points at offset 0, a
        // row from 900 to 1000 gives 400. A row in full view moves nothing.
        float to = r.start < done() || r.length > room() ? r.start : std::max(done(), r.start + r.length - room());
        setOffset({to, to});
    }
    // Ensures that there is a cell to return, even if `fill` made none because the list has no
    // size yet.
    makeCell(row);
    return *all[row].cell;
}

// Climbs to the direct child of the content, which is the cell if the node is in one. The search
// is linear in the number of rows.
int TableView::rowOf(const Node& inCell) const {
    const Node* top = &inCell;
    while (top->parent() && top->parent() != &content()) top = top->parent();
    for (int i = 0; i < rows(); ++i)
        if (all[i].cell.get() == top) return i;
    return -1;
}

Node* TableView::lookUp(Node& root, std::string_view path) {
    Node* node = &root;
    while (node && !path.empty()) {
        std::string_view step = path.substr(0, path.find('/'));
        // Removes the step and its slash: 9 characters for "list[12]/". The last step has no
        // slash, hence the minimum.
        path.remove_prefix(std::min(path.size(), step.size() + 1));
        size_t bracket = step.find('[');
        node = node->find(step.substr(0, bracket));
        if (bracket == step.npos) continue;
        auto* table = dynamic_cast<TableView*>(node);
        // `atoi` stops at the closing bracket, so "12]" gives 12.
        int row = std::atoi(std::string(step.substr(bracket + 1)).c_str());
        node = table && row < table->rows() ? &table->show(row) : nullptr;
    }
    return node;
}

Rect TableView::rowBounds(int row) {
    measure();
    const Row& r = all.at(row);
    Size inner = content().size();
    // Rows count from the top but y grows upwards: in a content 1000 points high, a row of 50 that
    // starts at 10 has its lower edge at 940.
    return content().toWorld().boundsOf(across() ? Rect{r.start, 0, r.length, inner.h}
                                                 : Rect{0, inner.h - r.start - r.length, inner.w, r.length});
}

int TableView::liveCells() const {
    return int(std::count_if(all.begin(), all.end(), [](const Row& row) { return row.cell && row.cell->parent(); }));
}

// --- layout

float TableView::lengthOf(const Node& cell) const {
    float length = across() ? cell.size().w * cell.scale().x : cell.size().h * cell.scale().y;
    if (length > 0) return length;
    complain("a cell of the list " + name() + " has no " + (across() ? "width" : "height"));
    return 100;
}

void TableView::measure() {
    if (!stale) return;
    stale = false;
    total = padding;
    for (Row& row : all) {
        row.start = total;
        total += row.length + gap;
    }
    // The loop adds a gap behind the last row too, which is taken back here. With a padding of 10,
    // a gap of 8 and two rows of 50, the starts are 10 and 68, and the total is 128.
    if (!all.empty()) total += padding - gap;
    content().setSize(across() ? Size{total, size().h} : Size{size().w, total});
    if (noticeSign) noticeSign->setPosition({size().w / 2, content().size().h - size().h / 2});
    // Must follow the content's new size: in a vertical list, y is measured from the bottom, so a
    // change of the total moves every cell.
    for (Row& row : all)
        if (row.cell && row.cell->parent()) place(row);
}

void TableView::setSize(Size size) {
    stale = true;
    ScrollView::setSize(size);
}

void TableView::place(const Row& row) {
    Node& cell = *row.cell;
    Size s{cell.size().w * cell.scale().x, cell.size().h * cell.scale().y}, inner = content().size();
    // The corner with the lowest coordinates, with the cell centred across the list. The next line
    // turns it into the position of the anchor.
    Vec2 at = across() ? Vec2{row.start, (inner.h - s.h) / 2} : Vec2{(inner.w - s.w) / 2, inner.h - row.start - row.length};
    at = at + Vec2{cell.anchor().x * s.w, cell.anchor().y * s.h};
    const Constraints* held = cell.constraints();
    // A cell whose constraints fix it across the list keeps that coordinate instead of being
    // centred.
    if (held && !across() && (isSet(held->left) || isSet(held->right) || isSet(held->middleX))) at.x = cell.position().x;
    if (held && across() && (isSet(held->top) || isSet(held->bottom) || isSet(held->middleY))) at.y = cell.position().y;
    cell.setPosition(at);
}

float TableView::contentHeight() const {
    if (!all.empty()) return total;
    return noticeSign ? noticeSign->size().h : size().h;
}

// Returns the last row that begins at or before a position, or else 0.
int TableView::rowAt(float position) const {
    // Relies on ascending starts. With starts 10 and 68, position 40 gives row 0, and so does 5,
    // which lies in the padding.
    auto after = std::upper_bound(all.begin(), all.end(), position, [](float p, const Row& row) { return p < row.start; });
    return std::max(0, int(after - all.begin()) - 1);
}

int TableView::rowAt(Vec2 p) const {
    float position = across() ? p.x : content().size().h - p.y;
    int row = rowAt(position);
    // Excludes gaps and padding, and also an empty list, for which the other `rowAt` returns 0.
    return row < rows() && position >= all[row].start && position < all[row].start + all[row].length ? row : -1;
}

// --- creating and removing cells

void TableView::makeCell(int row) {
    if (!all[row].cell) {
        Ref<Node> cell;
        guard([&] { cell = make(row); });
        if (!cell) {
            // An empty node stands in when the maker yields none, so that later code can rely on a
            // cell with a length.
            cell = engine::make<Node>();
            // Not a virtual call, because g++ 16 warns about that.
            cell->Node::setSize({size().w, 100});
        }
        all[row].cell = cell;
    }
    // Besides new cells, this adds ready-made ones that `dropCell` has detached.
    if (!all[row].cell->parent()) {
        Node& cell = *all[row].cell;
        if (cell.constraints()) {  // the list ignores the cell's edges in its own direction
            Constraints constraints = *cell.constraints();
            std::array along = across() ? std::array{&constraints.left, &constraints.right, &constraints.middleX}
                                        : std::array{&constraints.top, &constraints.bottom, &constraints.middleY};
            for (float* edge : along) *edge = unset;
            cell.setConstraints(constraints);
        }
        content().add(all[row].cell);
        place(all[row]);
    }
}

// A ready-made cell only leaves the content and stays with its row. Any other is given up, and
// `makeCell` makes a new one when needed.
void TableView::dropCell(Row& row) {
    if (!row.cell) return;
    if (row.readyMade) {
        row.cell->detach();
    } else {
        row.cell->remove();
        row.cell = nullptr;
    }
}

// Sets a row's length to that of its cell. Returns true if other rows may have to move.
bool TableView::resized(int index) {
    Row& row = all[index];
    float real = lengthOf(*row.cell), by = real - row.length;
    if (estimate == 0) {
        estimate = real;  // the first cell is the estimate for all rows that are not measured yet
        for (Row& each : all)
            if (!each.measured) each.length = estimate;
        stale = true;
    }
    // Rows above the visible part, or coming into view from above, grow upwards: the visible rows stay in place.
    bool above = row.measured ? row.start + row.length <= done() : row.start < done();
    row.measured = true;
    // Returns `stale` rather than false, because the new estimate may have changed other rows even
    // if this one fits.
    if (std::abs(real - row.length) < .01f) return stale;
    row.length = real;
    stale = true;
    // If the view begins at 300 and a row that starts at 200 turns out to be 80 instead of 50
    // points long, the offset grows by 30.
    if (above) shift({by, by});
    return true;
}

void TableView::fill() {
    // The flag stops nested calls, for example from a maker that changes the list while its cell
    // is being made.
    if (filling || room() <= 0) return;
    filling = true;
    int from = 0, to = 0;
    // Without an estimate, all unmeasured rows would have no length and crowd into the view, and a
    // cell would be made for far too many of them.
    if (estimate == 0 && !all.empty()) {
        makeCell(0);
        resized(0);
    }
    measure();                                                    // needed even without rows
    for (int round = 0; round < 1000 && !all.empty(); ++round) {  // repeats, since measuring new rows moves the others
        measure();
        from = rowAt(done() - ahead);
        to = std::min(rows(), rowAt(done() + room() + ahead) + 1);
        bool changed = false;
        // Stops at the first change, since the starts and the range are then out of date; the next
        // round computes them again and goes on.
        for (int i = from; i < to && !changed; ++i) {
            makeCell(i);
            changed = resized(i);
        }
        if (!changed) break;
    }
    for (int i = 0; i < rows(); ++i)
        if (all[i].cell && (i < from || i >= to) &&
            (all[i].start + all[i].length < done() - behind || all[i].start > done() + room() + behind))
            dropCell(all[i]);
    filling = false;
}

void TableView::showNotice() {
    if (noticeSign) noticeSign->setVisible(all.empty());
    if (!all.empty() || notice.empty()) return;
    if (!noticeSign) {
        noticeSign = content().add(Layout::load("commonLabel.lyt", size()));
        noticeSign->setAnchor({.5f, .5f});
        // Makes the `measure` at the end position the new sign.
        stale = true;
    }
    if (auto* label = noticeSign->find<Label>("commonLabel")) {
        TextStyle style = label->style();
        style.color = noticeColor.value_or(style.color);
        label->setStyle(style);
        label->setText(notice);
    }
    if (auto* sprite = noticeSign->find<Sprite>("noticeSprite")) {
        sprite->setVisible(!noticePicture.empty());
        if (sprite->visible()) sprite->setPicture(noticePicture);
    }
    measure();
}

void TableView::moved() {
    // Comes first, because measuring may change the total and the offset from which the pull signs
    // are placed.
    fill();
    showPull(Edge::start);
    showPull(Edge::end);
}

void TableView::update(float seconds) {
    ScrollView::update(seconds);
    fill();  // cells may have changed their size
    // The last point counts as the end: with a total of 2000 and a view of 600, the listener is
    // called from offset 1399 on. A list shorter than its view is at its end at once.
    if (!ended || room() <= 0 || done() < total - room() - 1) return;
    // A copy, so that the listener may call `onEnd` without destroying the function that is
    // running.
    auto listener = ended;
    listener();
}

void TableView::registerElement() {
    Layout::registerElement(
        "table",
        [](const Layout::Attributes& a) {
            auto table = engine::make<TableView>(directionOf(a));
            table->dress(a);
            table->setCell(a.string("cell"));
            table->setGap(a.number("gap"));
            table->setPadding(a.number("pad"));
            table->setNotice(a.words("notice"));
            if (a.has("noticeColor")) table->setNoticeColor(a.color("noticeColor"));
            table->setNoticePicture(a.string("noticePicture"));
            return table;
        },
        [](Node& node, const Layout::Attributes&) {
            // The element's own children become ready-made rows.
            auto& table = static_cast<TableView&>(node);
            // A copy of the children, which keeps the cells alive and the loop valid while they
            // are detached.
            std::vector<Ref<Node>> cells = table.content().children();
            for (auto& cell : cells) cell->detach();
            for (auto& cell : cells) table.append(cell);
            if (cells.empty() && !table.cellLayout.empty() && Layout::showsSamples()) table.setRows(20, [](Node&, int) {});
        });
}

// --- touches

Node* TableView::tapTarget(Vec2 world) {
    Node* hit = cell(rowAt(content().toLocal(world)));
    return hit ? hit : this;
}

bool TableView::touchBegan(const Touch& touch) {
    if (!ScrollView::touchBegan(touch)) return false;
    // Without a listener for rows, no row is pressed, and so none shrinks.
    int row = rowTapped ? rowAt(content().toLocal(touch.at)) : -1;
    pressed = Weak<Node>(cell(row));
    redraw();
    return true;
}

bool TableView::touchMoved(const Touch& touch) {
    if (touch.dragged) {
        // Once dragged, the touch no longer counts as a press on the row, even if the finger
        // returns to it.
        pressed = {};
        redraw();
    }
    return ScrollView::touchMoved(touch);
}

void TableView::touchEnded(const Touch& touch) {
    // Comes before `pressed` is cleared, so that a `tap` called from there can still read it.
    ScrollView::touchEnded(touch);
    pressed = {};
    redraw();
}

void TableView::touchCancelled(const Touch& touch) {
    pressed = {};
    redraw();
    ScrollView::touchCancelled(touch);
}

void TableView::tap(Vec2 inContent) {
    ScrollView::tap(inContent);
    auto listener = rowTapped;
    // Uses the row that was pressed, because another one may be there by now.
    if (int row = pressed ? rowOf(*pressed.get()) : -1; row >= 0 && listener) listener(row);
}

void TableView::drawPart(Canvas& canvas, Node& part) {
    if (pressed.get() != &part) return part.drawTree(canvas);
    Vec2 middle = part.toParent() * Vec2{part.size().w / 2, part.size().h / 2};
    constexpr float k = .98f;
    // Scales around the cell's middle: for a middle at x = 200 the offset is 4, and 200 * 0.98 + 4
    // is 200 again. The grey darkens the cell slightly.
    Canvas::StateScope scope(canvas, Affine{k, 0, 0, k, middle.x * (1 - k), middle.y * (1 - k)}, {225, 225, 225, 255}, 1);
    part.drawTree(canvas);
}

// --- pulling past an edge

bool TableView::scrollable() const { return ScrollView::scrollable() || pulls[0].enabled || pulls[1].enabled; }

void TableView::onPull(Edge edge, Pull pull) {
    // Assigns only the texts and `load`, so an existing sign and a load in progress are kept.
    static_cast<Pull&>(pulls[int(edge)]) = std::move(pull);
    pulls[int(edge)].enabled = true;
}

// Whoever handles `load` must call this when done, because `released` ignores the edge while it is
// loading.
void TableView::endPull(Edge edge) {
    pulls[int(edge)].loading = false;
    (edge == Edge::start ? restBefore : restAfter) = 0;
    showPull(edge);
}

// Not above 0 while the edge is not pulled. With a total of 2000 and a view of 600, offset 1450 is
// 50 points past the end.
float TableView::pulledBy(Edge edge) const { return edge == Edge::start ? -done() : done() - std::max(0.f, total - room()); }

void TableView::released() {
    for (Edge edge : {Edge::start, Edge::end}) {
        PullState& pull = pulls[int(edge)];
        if (!pull.enabled || pull.loading || pulledBy(edge) < pullFar) continue;
        pull.loading = true;
        (edge == Edge::start ? restBefore : restAfter) = pullFar;
        showPull(edge);
        // Called last, so that `load` may call `endPull` right away and the state is not set to
        // loading again afterwards.
        if (auto load = pull.load) load();
    }
}

void TableView::showPull(Edge edge) {
    PullState& pull = pulls[int(edge)];
    bool seen = pull.loading || (pull.enabled && pulledBy(edge) > 2);
    if (pull.sign) pull.sign->setVisible(seen);
    // A horizontal list gets no sign, though `released` still calls its `load`.
    if (!seen || across()) return;
    if (!pull.sign) {
        pull.sign = content().add(Layout::load("pullSign.lyt", {size().w, pullFar}));
        pull.sign->setAnchor({0, 0});
    }
    // Puts the sign just past the content, or past the view if the content is shorter: a total of
    // 200 in a view of 600 gives -480, and a long list gives -80.
    float below = -std::max(0.f, room() - total) - pullFar;
    pull.sign->setPosition({0, edge == Edge::start ? total : below});
    bool far = pull.loading || pulledBy(edge) >= pullFar;
    if (auto* text = pull.sign->find<Label>("text")) text->setText(far ? pull.release : pull.pulling);
    if (auto* spinner = pull.sign->find("spinner")) spinner->setVisible(pull.loading);
}

}  // namespace engine
