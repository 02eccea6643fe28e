// The social pictures of players, kept on the device. Only the social network is asked for them, only small pictures are kept,
// and a file is named by the digest of its address, never by anything that the address says.
#pragma once

#include <cstdint>
#include <string>

#include "engine/Sprite.h"

namespace ImageCacheManager {

// Puts the player's picture in the place of the portrait that the sprite shows, now or when it has come. Without an address, the
// server is asked for it.
void show(int64_t userId, engine::Sprite& avatar, const std::string& url);

void downloadImage(const std::string& url, int64_t userId);

// Whether the file is a PNG, JPEG or bitmap of a size that is worth decoding.
bool isSmallPicture(const std::string& file);

}  // namespace ImageCacheManager
