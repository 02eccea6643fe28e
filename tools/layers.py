#!/usr/bin/env python3
"""Lists the files that include a layer above their own, and fails the build if there are any.

    game -> platform -> engine         game, server -> rules -> proto
Inside game/, state and services (the lower storey) may not include screens.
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
# Folders of game/ with state and services, which may not include screens. In Core/, that holds for files directly in the folder.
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
