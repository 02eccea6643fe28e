#!/usr/bin/env python3
"""Says which file includes a layer that it may not know, and fails the build for it.

    game -> platform -> engine         game, server -> rules -> proto
Inside game/, the lower storey (state and services) never includes a screen.
"""
import os, re, sys

MAY_USE = {
    'engine': {'engine'},
    'platform': {'platform', 'engine', 'proto'},
    'proto': {'proto'},
    'rules': {'rules', 'proto'},
    'server': {'server', 'rules', 'proto'},
    'game': {'game', 'platform', 'engine', 'rules', 'proto'},
}
# Folders of game/ that hold state and services and know no screen. Of Core, that is what lies in the folder itself.
LOWER_STOREY = {'Configure', 'Request', 'Data', 'Buffer', 'ClientLog'}
def is_lower(parts): return parts[1] in LOWER_STOREY or parts[1] == 'Core' and len(parts) == 3

root = sys.argv[1] if len(sys.argv) > 1 else '.'
include = re.compile(r'^\s*#\s*include\s*"([^"]+)"', re.M)
faults = []
for layer, allowed in MAY_USE.items():
    for folder, _, files in os.walk(os.path.join(root, layer)):
        for name in files:
            if not name.endswith(('.h', '.cpp')): continue
            path = os.path.join(folder, name)
            place = os.path.relpath(path, root).split(os.sep)
            with open(path, encoding='utf8') as f: text = f.read()
            for used in include.findall(text):
                parts = used.split('/')
                if parts[0] not in allowed and os.path.isdir(os.path.join(root, parts[0])):
                    faults.append(f'{path}: {layer}/ may not include {used}')
                if layer == 'game' and parts[0] == 'game' and is_lower(place) and not is_lower(parts):
                    faults.append(f'{path}: game/{place[1]}/ may not include the screen {used}')
print('\n'.join(faults), end='\n' if faults else '')
sys.exit(bool(faults))
