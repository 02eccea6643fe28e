#!/usr/bin/env python3
"""Renders a sheet script into pages of pictures with their places.

    pack.py SHEET OUT_DIR [--scale 1.5] [--depfile FILE]

Writes SHEET.png and SHEET.json, and SHEET-2 and so on when the frames need more than one page.
"""
import argparse, importlib, json, math, os, pathlib, re, subprocess, sys, tempfile

HERE = pathlib.Path(__file__).resolve().parent
PAGE = 2048
MARGIN = 1   # pixels around a frame that show what it draws beyond its edge


def arrange(sizes, width):
    """Rows of frames, tallest first. Returns page, x and y for each."""
    places, page, x, y, row = {}, 1, 0, 0, 0
    for name, (w, h) in sorted(sizes.items(), key=lambda entry: (-entry[1][1], -entry[1][0])):
        w, h = w + 2 * MARGIN, h + 2 * MARGIN
        if w > width or h > PAGE:
            sys.exit(f'{name} does not fit a page')
        if x + w > width:
            x, y, row = 0, y + row, 0
        if y + h > PAGE:
            page, x, y, row = page + 1, 0, 0, 0
        places[name] = page, x + MARGIN, y + MARGIN
        x, row = x + w, max(row, h)
    return places


def render(svg, png):
    with tempfile.NamedTemporaryFile('w', suffix='.svg', encoding='utf8') as file:
        file.write(svg)
        file.flush()
        subprocess.run(['rsvg-convert', '--unlimited', file.name, '-o', png], check=True)


def write(target, produce):
    """Makes the file beside its target and moves it there, so that a reader never meets half of it."""
    partial = target.with_name(f'{target.name}.{os.getpid()}')
    produce(partial)
    partial.replace(target)


def pack(sheet, out, scale):
    from draw import definitions
    frames = importlib.import_module(f'sheets.{sheet}').frames()
    first = {}   # frames that look alike share one picture
    for name, frame in frames.items():
        first.setdefault((frame.width, frame.height, frame.svg), name)
    sizes = {name: (math.ceil(w * scale), math.ceil(h * scale)) for (w, h, _), name in first.items()}
    area = sum((w + 2) * (h + 2) for w, h in sizes.values())
    widest = max(w for w, _ in sizes.values()) + 2 * MARGIN
    width = next(w for w in (256, 512, 1024, PAGE) if w == PAGE or w >= widest and w * w >= area)
    places = arrange(sizes, width)
    pages = max(page for page, _, _ in places.values())
    for page in range(1, pages + 1):
        shapes, entries, height = [], {}, 0
        for name, frame in frames.items():
            original = first[frame.width, frame.height, frame.svg]
            on, x, y = places[original]
            if on != page:
                continue
            w, h = sizes[original]
            entries[name] = {'x': x, 'y': y, 'w': w, 'h': h}
            if frame.inset:
                entries[name]['inset'] = [round(side * scale) for side in frame.inset]
            if name != original:
                continue
            height = max(height, y + h + MARGIN)
            shapes.append(f'<svg x="{x - MARGIN}" y="{y - MARGIN}" width="{w + 2 * MARGIN}" height="{h + 2 * MARGIN}" '
                          f'viewBox="{-MARGIN / scale} {-MARGIN / scale} {(w + 2 * MARGIN) / scale} {(h + 2 * MARGIN) / scale}">'
                          f'{frame.svg}</svg>')
        shared = ''.join(markup.replace('%s', name, 1) for markup, name in definitions.items())
        svg = f'<svg xmlns="http://www.w3.org/2000/svg" width="{width}" height="{height}"><defs>{shared}</defs>{"".join(shapes)}</svg>'
        ids = re.findall(r'\bid="([^"]+)"', svg)
        if len(ids) != len(set(ids)):
            sys.exit(f'{sheet}: id used twice: {next(name for name in ids if ids.count(name) > 1)}')
        stem = sheet if page == 1 else f'{sheet}-{page}'
        write(out / f'{stem}.png', lambda partial: render(svg, partial))
        write(out / f'{stem}.json', lambda partial: partial.write_text(json.dumps({'scale': scale, 'frames': entries})))
    page = pages + 1
    while (left := out / f'{sheet}-{page}.json').exists():   # of a time when the sheet was larger
        left.unlink()
        left.with_suffix('.png').unlink(missing_ok=True)
        page += 1


def main():
    options = argparse.ArgumentParser()
    options.add_argument('sheet')
    options.add_argument('out', type=pathlib.Path)
    options.add_argument('--scale', type=float, default=1.5)
    options.add_argument('--depfile', type=pathlib.Path, help='where to list the scripts that the sheet was made from')
    options = options.parse_args()
    sys.path.insert(0, str(HERE))
    options.out.mkdir(parents=True, exist_ok=True)
    pack(options.sheet, options.out, options.scale)
    if options.depfile:
        scripts = {module.__file__ for module in sys.modules.values() if str(getattr(module, '__file__', '')).startswith(str(HERE))}
        options.depfile.write_text(f'{options.out / options.sheet}.json: {" ".join(sorted(scripts))}\n')


if __name__ == '__main__':
    main()
