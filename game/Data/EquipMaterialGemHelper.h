// What the player owns for the forge: materials, medals (gems), and pieces of equipment with the medals in them.
#pragma once

#include <cstdint>
#include <map>
#include <vector>

#include "proto/Rows.h"
#include "rules/Equipment.h"
#include "rules/Resources.h"

namespace msg {
class EquipmentBean;
class GemGrid;
class IdCount;
}

namespace EquipMaterialGemHelper {

// --- materials and gems, by their id in the tables
void syncMaterials(const msg::Rows<msg::IdCount>& materials);  // replaces all
void syncMaterials(int id, int64_t count);
void increaseMaterials(int id, int64_t by);
const std::map<int, int64_t>& getMaterials();
int64_t getMaterialNumById(int id);

void syncGems(const msg::Rows<msg::IdCount>& gems);
void syncGems(int id, int64_t count);
void increaseGems(int id, int64_t by);
const std::map<int, int64_t>& getGems();
int64_t getGemsNumById(int id);
int64_t getGemsNumber();

// Only what the player owns, in descending order: materials by quality, gems by type and then level.
std::vector<rules::Amount> getMaterialsTypeSort(int type);
std::vector<rules::Amount> sortMatiralByQandId();
std::vector<rules::Amount> sortGemByTypeandLv();

// --- equipment
void syncEquipment(const msg::Rows<msg::EquipmentBean>& pieces);  // replaces all
void syncEquipment(int64_t instanceId, int equipId, const msg::Rows<msg::GemGrid>* gems = nullptr);
void removeEquipment(int64_t instanceId);
const std::vector<msg::EquipmentBean>& getEquipment();
const std::vector<msg::EquipmentBean>& sortEquipment();
const msg::EquipmentBean* getEquipmentById(int64_t instanceId);

}  // namespace EquipMaterialGemHelper
