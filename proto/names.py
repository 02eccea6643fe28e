#!/usr/bin/env python3
"""Writes the names and ids of all requests and push channels as C++ arrays. Fails if two of them have the same id.

    names.py OUT Notifies.h requests/*.h
"""
import re, sys

out, *sources = sys.argv[1:]
text = '\n'.join(open(source).read() for source in sources)
tables = {
    'requests': re.findall(r'Request<(\w+), (\w+)>\s*(\w+)\{(\d+)', text),
    'channels': re.findall(r'Notify<(\w+)()>\s*(\w+)\{(\d+)\}', text),
}

owners = {}
for _, _, name, number in tables['requests'] + tables['channels']:
    owners.setdefault(int(number), []).append(name)
for number, names in owners.items():
    if len(names) > 1: sys.exit(f'proto: {" and ".join(names)} have the same number, {number}. The next free one is {max(owners) + 1}.')

with open(out, 'w') as file:
    for table, rows in tables.items():
        file.write(f'constexpr Name {table}[] = {{\n')
        file.writelines(f'    {{"{name}", {number}, "msg.{message}", "msg.{answer}"}},\n' for message, answer, name, number in rows)
        file.write('};\n')
