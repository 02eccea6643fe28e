"""Packs pictures for the game: raw pixels compressed by zstd, which the game unpacks ten times as fast as PNG."""
import ctypes, ctypes.util, sys

LEVEL = 9  # higher levels take twenty times as long to save a twentieth of the space


def library(name):
    found = ctypes.util.find_library(name)
    return ctypes.CDLL(found) if found else sys.exit(f'The library {name} is missing; tools/setup installs it')


class PngImage(ctypes.Structure):   # png_image in png.h
    _fields_ = [('opaque', ctypes.c_void_p),
                *((name, ctypes.c_uint32) for name in ('version', 'width', 'height', 'format', 'flags', 'colors', 'result')),
                ('message', ctypes.c_char * 64)]


class Page:
    """The pixels of a PNG, four bytes each: red, green, blue, alpha."""

    def __init__(self, path):
        png, image = library('png16'), PngImage(version=1)
        if not png.png_image_begin_read_from_file(ctypes.byref(image), str(path).encode()):
            sys.exit(f'{path}: {image.message.decode()}')
        image.format = 3   # PNG_FORMAT_RGBA
        pixels = ctypes.create_string_buffer(4 * image.width * image.height)
        if not png.png_image_finish_read(ctypes.byref(image), None, pixels, 0, None):
            sys.exit(f'{path}: {image.message.decode()}')
        self.width, self.height, self.pixels = image.width, image.height, pixels.raw

    def cut(self, x, y, width, height):
        rows = (4 * ((y + row) * self.width + x) for row in range(height))
        return b''.join(self.pixels[row:row + 4 * width] for row in rows)


def pack_pixels(pixels):
    zstd = library('zstd')
    zstd.ZSTD_compressBound.restype = zstd.ZSTD_compress.restype = ctypes.c_size_t
    room = zstd.ZSTD_compressBound(ctypes.c_size_t(len(pixels)))
    packed = ctypes.create_string_buffer(room)
    size = zstd.ZSTD_compress(packed, ctypes.c_size_t(room), pixels, ctypes.c_size_t(len(pixels)), LEVEL)
    return packed.raw[:size]
