// The pictures of players on the social network, cached on the device. They are downloaded only from that network, and only small
// ones are saved. Files are named by a digest of the address, so that no address can choose a path.
#pragma once

#include <cstdint>
#include <string>

#include "engine/Sprite.h"

namespace ImageCacheManager {

// Replaces the portrait in `avatar` by the player's social picture, now or when it has been loaded. For other players, asks the
// server for the address, unless the picture at `url` is cached or the last attempt was a short time ago.
void show(int64_t userId, engine::Sprite& avatar, const std::string& url);

void downloadImage(const std::string& url, int64_t userId);

// Whether the contents of a file are a PNG, JPEG or bitmap that is small enough to be decoded.
bool isSmallPicture(const std::string& file);

}  // namespace ImageCacheManager
