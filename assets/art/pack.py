#!/usr/bin/env python3
"""Renders a sheet script into pages of pictures with their places.

    pack.py SHEET OUT_DIR [--scale 1.5] [--depfile FILE]

Writes SHEET.png, SHEET.json and SHEET.zst, and SHEET-2 and so on when the frames need more than one page. The PNG is for
people. The game takes its pictures one by one from the .zst; the .json has the place of each picture in both. A script that sets
SCALE ignores --scale; one that sets ONE_PAGE has a large page instead of several small ones.
"""
import argparse, concurrent.futures, importlib, json, math, os, pathlib, re, shutil, subprocess, sys, tempfile
from dataclasses import dataclass, field

HERE = pathlib.Path(__file__).resolve().parent
# A script is imported by its name alone, whatever its folder.
sys.path[:0] = map(str, (HERE, *(entry for entry in HERE.iterdir() if entry.is_dir() and entry.name != 'sheets'), HERE.parent))
from made import once
from pixels import Page, pack_pixels

PAGE = 1024             # pixels wide and high
ONE_PAGE = 2048, 4096   # for pictures that are always shown together
MARGIN = 1              # pixels around a frame that show what it draws beyond its edge


@dataclass
class Row:
    """Pictures side by side, each with its left edge."""
    page: int
    top: int
    height: int
    width: int = 0
    pictures: list = field(default_factory=list)


def arrange(sizes, width, high):
    """Puts pictures into the first row with room, tallest first, and rows onto pages."""
    rows = []
    for picture, (w, h) in sorted(sizes.items(), key=lambda entry: (-entry[1][1], -entry[1][0])):
        w, h = w + 2 * MARGIN, h + 2 * MARGIN
        if w > width or h > high:
            sys.exit(f'A frame of {w} x {h} pixels does not fit a page')
        row = next((row for row in rows if row.width + w <= width), None)
        if not row:
            page, top = (rows[-1].page, rows[-1].top + rows[-1].height) if rows else (1, 0)
            row = Row(page, top, h) if top + h <= high else Row(page + 1, 0, h)
            rows.append(row)
        row.pictures.append((picture, row.width))
        row.width += w
    return rows


def svg(width, height, content):
    return f'<svg xmlns="http://www.w3.org/2000/svg" width="{width}" height="{height}">{content}</svg>'


def convert(picture, png):
    """Renders SVG text. Files that it names lie beside the result."""
    source = png.with_suffix('.svg')
    source.write_text(picture, encoding='utf8')
    subprocess.run(['rsvg-convert', '--unlimited', source, '-o', png], check=True)


def render(rows, draw_row, width, target):
    """Draws each row alone and then joins them, since shadows take longer in a larger picture."""
    drawn = {row.top: draw_row(row) for row in rows}
    once(''.join(drawn.values()), target, lambda partial: join(rows, drawn, width, partial))


def join(rows, drawn, width, target):
    with tempfile.TemporaryDirectory() as folder, concurrent.futures.ThreadPoolExecutor(4) as pool:
        folder = pathlib.Path(folder)
        list(pool.map(lambda row: convert(drawn[row.top], folder / f'{row.top}.png'), rows))
        images = ''.join(f'<image href="{row.top}.png" y="{row.top}" width="{width}" height="{row.height}"/>' for row in rows)
        height = rows[-1].top + rows[-1].height
        convert(svg(width, height, images), folder / 'page.png')
        shutil.copy(folder / 'page.png', target)


def write(target, produce):
    """Writes a temporary file and renames it to `target`, so that no reader finds half a file."""
    partial = target.with_name(f'{target.name}.{os.getpid()}')
    produce(partial)
    partial.replace(target)


def check_ids(sheet, markup):
    ids = re.findall(r'\bid="([^"]+)"', markup)
    if len(ids) != len(set(ids)):
        sys.exit(f'{sheet}: id used twice: {next(name for name in ids if ids.count(name) > 1)}')


def pack(sheet, out, scale):
    from draw import definitions
    script = importlib.import_module(f'sheets.{sheet}')
    frames, scale = script.frames(), getattr(script, 'SCALE', scale)
    looks = {name: (frame.width, frame.height, frame.svg) for name,
             frame in frames.items()}   # frames that look alike share a picture
    sizes = {look: (math.ceil(look[0] * scale), math.ceil(look[1] * scale)) for look in looks.values()}
    check_ids(sheet, ''.join(look[2] for look in sizes))
    area = sum((w + 2 * MARGIN) * (h + 2 * MARGIN) for w, h in sizes.values())
    widest, tallest = (max(sides) + 2 * MARGIN for sides in zip(*sizes.values()))
    wide, high = ONE_PAGE if getattr(script, 'ONE_PAGE', False) else (max(PAGE, widest), max(PAGE, tallest))
    width = next((w for w in (256, 512, 1024) if w >= widest and w * w >= area), wide)
    shared = ''.join(markup.replace('%s', name, 1) for markup, name in definitions.items())

    def draw_row(row):
        shapes = ''
        for look, x in row.pictures:
            w, h = (side + 2 * MARGIN for side in sizes[look])
            view = f'{-MARGIN / scale} {-MARGIN / scale} {w / scale} {h / scale}'
            shapes += f'<svg x="{x}" width="{w}" height="{h}" viewBox="{view}">{look[2]}</svg>'
        return svg(width, row.height, f'<defs>{shared}</defs>{shapes}')

    rows = arrange(sizes, width, high)
    for page in range(1, rows[-1].page + 1):
        on_page = [row for row in rows if row.page == page]
        places = {look: (x + MARGIN, row.top + MARGIN) for row in on_page for look, x in row.pictures}
        stem = sheet if page == 1 else f'{sheet}-{page}'
        render(on_page, draw_row, width, out / f'{stem}.png')
        drawn, packed, parts = Page(out / f'{stem}.png'), b'', {}
        for look, (x, y) in places.items():
            part = pack_pixels(drawn.cut(x - MARGIN, y - MARGIN, *(side + 2 * MARGIN for side in sizes[look])))
            parts[look] = {'place': len(packed), 'bytes': len(part)}
            packed += part
        entries = {}
        for name, frame in frames.items():
            if (look := looks[name]) in places:
                (x, y), (w, h) = places[look], sizes[look]
                entries[name] = {'x': x, 'y': y, 'w': w, 'h': h} | parts[look]
                if frame.inset:
                    entries[name]['inset'] = [round(side * scale) for side in frame.inset]
        about = {'width': drawn.width, 'height': drawn.height, 'margin': MARGIN, 'scale': scale, 'frames': entries}
        write(out / f'{stem}.zst', lambda partial: partial.write_bytes(packed))
        write(out / f'{stem}.json', lambda partial: partial.write_text(json.dumps(about)))
    page = rows[-1].page + 1
    while (left := out / f'{sheet}-{page}.json').exists():  # left from a time when the sheet was larger
        left.unlink()
        for suffix in '.png', '.zst':
            left.with_suffix(suffix).unlink(missing_ok=True)
        page += 1


def main():
    options = argparse.ArgumentParser()
    options.add_argument('sheet')
    options.add_argument('out', type=pathlib.Path)
    options.add_argument('--scale', type=float, default=1.5)
    options.add_argument('--depfile', type=pathlib.Path, help='where to list the scripts that the sheet was made from')
    options = options.parse_args()
    options.out.mkdir(parents=True, exist_ok=True)
    pack(options.sheet, options.out, options.scale)
    if options.depfile:
        scripts = [module for module in sys.modules.values() if str(getattr(module, '__file__', '')).startswith(str(HERE))]
        sources = {str(path) for module in scripts for path in (module.__file__, *getattr(module, 'READS', ()))}
        listed = map(os.path.relpath, (options.depfile, *sorted(sources)))
        options.depfile.write_text(f"{next(listed)}: {' '.join(listed)}\n")


if __name__ == '__main__':
    main()
