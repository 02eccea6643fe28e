// The player's bookmarks on the map.
#include <algorithm>

#include "proto/requests/Bookmark.h"
#include "rules/Bookmarks.h"
#include "rules/Constants.h"
#include "rules/Names.h"
#include "rules/WorldMap.h"
#include "server/Handler.h"
#include "state/map.pb.h"

namespace server::bookmarks {

namespace {

auto& marksOf(Player& player) { return *player.MutableRepeatedExtension(state::bookmarks); }
// A mark is identified by its place, as there is no separate id. Returns the end of the player's
// list if the place has no mark.
auto findMark(Player& player, rules::Place place) {
    return std::find_if(marksOf(player).begin(), marksOf(player).end(),
                        [place](auto& mark) { return rules::Place(mark.point()) == place; });
}

// Shortens stored names that exceed the length describe accepts. Players whose names all fit are
// skipped, so their records are not edited.
const OnOpen cut{[](World& world) {
    for (const auto& [id, player] : world.all()) {
        auto isLong = [](auto& mark) { return !rules::fits(mark.name(), rules::longestAnnouncement()); };
        if (std::ranges::none_of(player.GetRepeatedExtension(state::bookmarks), isLong)) continue;
        for (auto& mark : marksOf(*world.editPlayer(id)))
            mark.set_name(std::string(rules::fitting(mark.name(), rules::longestAnnouncement())));
    }
}};

// Shared by adding and editing. All checks come before the first change, so a refused edit leaves
// the mark with its old name and type.
int describe(msg::MarkRecord& mark, const std::string& name, int type) {
    if (name.empty()) return noName;
    if (!rules::fits(name, rules::longestAnnouncement())) return badRequest;
    if (type != rules::FRIEND_MARK && type != rules::ENEMY_MARK) return noSuchMarkType;
    mark.set_name(name);
    mark.set_type(type);
    return done;
}

// Splits the marks into two lists by type; whatever is not a friend mark goes to the unfriendly
// ones.
const Handler list{msg::REQUEST_MARK_LIST, [](World&, Player& player, const msg::GetMarkListReq&, msg::GetMarkListResp& resp) {
                       for (auto& mark : marksOf(player))
                           *(mark.type() == rules::FRIEND_MARK ? resp.add_friend_marks() : resp.add_unfriend_marks()) = mark;
                       return done;
                   }};

// The casts to int are needed because a lambda without a declared return type must return the same
// type everywhere, here that of describe.
const Handler add{msg::REQUEST_ADD_MARK, [](World&, Player& player, const msg::AddMarkReq& req, msg::AddMarkResp&) {
                      rules::Place place = req.point();
                      if (!rules::getIsExsitArea(place.d) || !place.isInArea()) return int(noSuchPlace);
                      // A place can have only one mark, which lets findMark work by place alone.
                      // Changing an existing mark is left to edit.
                      if (findMark(player, place) != marksOf(player).end()) return int(badRequest);
                      // With a limit of 50, the 50th mark is still accepted and the 51st refused.
                      if (marksOf(player).size() >= rules::constant(rules::Constant::mailMarkLimit)) return int(tooManyMarks);
                      msg::MarkRecord& mark = *marksOf(player).Add();
                      *mark.mutable_point() = req.point();
                      return describe(mark, req.markname(), req.type());
                  }};

// Changes only the name and type. To move a mark, the player has to delete it and add another.
const Handler edit{msg::REQUEST_EDIT_MARK, [](World&, Player& player, const msg::UpdateMarkReq& req, msg::UpdateMarkResp&) {
                       auto mark = findMark(player, req.point());
                       return mark == marksOf(player).end() ? noSuchPlace : describe(*mark, req.new_name(), req.type());
                   }};

const Handler erase{msg::REQUEST_DEL_MARK, [](World&, Player& player, const msg::DelMarkReq& req, msg::DelMarkResp&) {
                        auto mark = findMark(player, req.point());
                        if (mark == marksOf(player).end()) return int(noSuchPlace);
                        // The iterator is used up here: erasing invalidates it, so the test for
                        // the end has to come before.
                        marksOf(player).erase(mark);
                        return int(done);
                    }};

}  // namespace

}  // namespace server::bookmarks
