/*
 * Turns events into lines of comma-separated text for telemetry. Callers give named fields in any
 * order; the row of the event type in the rules lists the variables of the line, and each variable
 * has a title with a placeholder for its value. sendLog() and sendFunnelLog() collect the fields,
 * write() puts them in order, and formatted() turns each into text. The access token has to be set
 * by init() or init4Launch().
 */
#include "game/ClientLog/LogProxy.h"

#include <algorithm>

#include "game/Core/CCTimeDate.h"
#include "game/Core/System.h"
#include "game/Core/Texts.h"
#include "game/Data/UserData.h"
#include "platform/Phone.h"
#include "platform/Telemetry.h"
#include "rules/Buildings.h"
#include "rules/Channels.h"
#include "rules/ClientLog.h"
#include "rules/Equipment.h"
#include "rules/Items.h"
#include "rules/Quests.h"
#include "rules/Research.h"
#include "rules/Troops.h"

namespace LogProxy {

namespace {

using platform::Phone::Kind;

// Blanks out the characters that separate values or end a line: players may have written them.
std::string escape(const std::string& text) {
    std::string safe;
    // "a,b[1]" becomes "a b 1 ". The cast matters where char is signed: the bytes of Chinese text
    // would be negative there, count as less than a space and be blanked out.
    for (char c : text) safe += c == ',' || c == '[' || c == ']' || static_cast<unsigned char>(c) < ' ' ? ' ' : c;
    return safe;
}

// Gives a list such as "name[20],name[5]", with the number of units in brackets. A unit without a
// row appears under its id, so it isn't lost from the log.
std::string unitNames(const rules::Table<rules::UnitKind>& kinds, const std::vector<rules::Amount>& units) {
    std::string names;
    for (const auto& unit : units) {
        const auto* kind = kinds.find(unit.id);
        if (!names.empty()) names += ",";
        names += (kind ? kind->troopName.key : std::to_string(unit.id)) + "[" + std::to_string(unit.num) + "]";
    }
    return names;
}

// Returns the name of what an id stands for, as the Chinese source text; the id itself if it has no name.
std::string nameOf(const std::string& variable, int64_t id) {
    // Looks up one row and reads the given member of it, so that each table below needs only its
    // name member.
    auto named = [id](const auto& table, auto name) {
        const auto* row = table.find(int(id));
        return row ? (row->*name).key : std::to_string(id);
    };
    if (variable == "building_name") return named(rules::buildingList, &rules::BuildingKind::buildingName);
    if (variable == "tech_name") return named(rules::tech, &rules::TechKind::techName);
    if (variable == "item_up_name") return named(rules::itemConfig, &rules::Item::itemName);
    if (variable == "equipment_name") return named(rules::equipment, &rules::Equipment::equipName);
    if (variable == "quest_name") return named(rules::developmentQuest, &rules::GrowthQuest::questName);
    return std::to_string(id);
}

std::string formatted(const rules::LogVariable& variable, const Field* field) {
    const std::string& name = variable.variableName;
    // A variable without a field still takes its place in the line, as 0 if its title expects a
    // number and as nothing otherwise.
    if (!field) return fillText(variable.title, variable.title.find("%d") != std::string::npos ? "0" : "");
    // The value alone doesn't tell traps from troops, so the name of the variable selects the
    // table.
    if (auto* units = std::get_if<std::vector<rules::Amount>>(&field->value))
        return fillText(variable.title, unitNames(name == "trap_name" ? rules::trapConfig : rules::troopConfig, *units));
    if (auto* text = std::get_if<std::string>(&field->value)) return fillText(variable.title, escape(*text));
    int64_t number = std::get<int64_t>(field->value);
    // Remaining time that has already run out is logged as 0: -5 becomes 0.
    if (name == "endtime_up") number = std::max<int64_t>(number, 0);
    // The title decides how a number is logged: with %s it is an id to be replaced by a name, with
    // %d it is written as it is.
    if (variable.title.find("%s") != std::string::npos) return fillText(variable.title, nameOf(name, number));
    return fillText(variable.title, number);
}

std::string getTimeName() {
    std::string time = CCTimeDate::dateToString(System::getEpochTime());
    // Leaves no space within the timestamp; the time zone is appended directly.
    std::replace(time.begin(), time.end(), ' ', 'T');
    return time + CCTimeDate::getTimeZone();
}

// Takes the record by value because it adds fields to it. The line follows the order of `logText`,
// and a field that isn't listed there is dropped.
void write(const rules::LogType& type, std::vector<Field> record) {
    if (platform::Phone::kind() == Kind::desktop) return;
    record.emplace_back("time", getTimeName());
    record.emplace_back("from", "客户端");
    std::string line;
    for (int number : type.logText) {
        const auto& variable = rules::variableQuantity.at(number);
        // Takes the first match, so a field from the caller wins over one of the same name that
        // was appended later.
        auto field =
            std::find_if(record.begin(), record.end(), [&](const Field& it) { return it.name == variable.variableName; });
        if (!line.empty()) line += ",";
        line += formatted(variable, field == record.end() ? nullptr : &*field);
    }
    platform::Telemetry::writeLog(line);
}

struct FunnelSteps {
    const char* name;
    const rules::Table<rules::FunnelStep>& steps;
};
// Any funnel other than launch and guide is treated as the store.
FunnelSteps stepsOf(Funnel funnel) {
    if (funnel == LAUNCH_FUNNEL) return {"启动应用", rules::launchFunnel};
    if (funnel == GUIDE_FUNNEL) return {"新手引导", rules::guideFunnel};
    return {"支付", rules::goldShopFunnel};
}

}  // namespace

void init4Launch() {
    // Only the first row of the table is used, so the table must not be empty.
    const auto& config = *rules::vdDevConfig.begin();
    platform::Telemetry::setToken(config.second.zembraIsDebug == 1 ? config.second.zembraDebugToken : config.second.zembraToken);
}

void init() {
    static bool done = false;
    // The flag is set before the work starts, so later calls return at once and the device is
    // logged a single time per run.
    if (std::exchange(done, true)) return;
    init4Launch();
    auto device = platform::Telemetry::device();
    sendLog(DEVICE, {{"device_platform", device.platform},
                     {"carrierName", device.carrier},
                     {"device_name", device.name},
                     {"networkStatus", device.network}});
}

void sendLog(Type type, const std::vector<Field>& record) {
    const auto* row = rules::activeLog.find(type);
    // An event type without a row in the rules is dropped silently.
    if (!row) return;
    std::vector<Field> fields = record;
    fields.emplace_back("log_type_desc", row->logTypeDesc);
    fields.emplace_back("user_id", UserData::getUserId());
    fields.emplace_back("player_name", UserData::getUserName());
    write(*row, std::move(fields));
}

// Goes to write() directly, so no player id or name is added, unlike in sendLog(). The step must
// exist in the funnel's table.
void sendFunnelLog(Funnel funnel, int step, int error) {
    FunnelSteps way = stepsOf(funnel);
    const auto& row = way.steps.at(step);
    // Errors count from 1 while the list counts from 0: error 2 reads entry 1. Error 0 means
    // success and gives status 1; an error outside the list still gives status 0, with "nil" as
    // its type.
    bool known = error > 0 && size_t(error) <= row.errorType.size();
    write(rules::activeLog.at(FUNNEL), {{"event_type", way.name},
                                        {"event_step", row.stepDes},
                                        {"event_status", error ? 0 : 1},
                                        {"error_type", known ? row.errorType[size_t(error) - 1] : "nil"}});
}

void sendGuideFunnelLog(int guideStep) {
    constexpr int searchForResources = 12;  // logged by the tutorial, which knows whether it succeeded
    for (auto& [number, row] : rules::guideFunnel)
        if (row.guideStep == guideStep) {
            // Only the first row with this tutorial step counts, and the search ends there even if
            // nothing is logged. Steps without a row fall through the loop.
            if (number != searchForResources) sendFunnelLog(GUIDE_FUNNEL, number);
            return;
        }
}

}  // namespace LogProxy
