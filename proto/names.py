#!/usr/bin/env python3
"""Writes the names of all requests and channels as rows of C++: names.py Requests.h Notifies.h OUT"""
import re, sys

requests, notifies, out = sys.argv[1:]
with open(out, 'w') as file:
    for table, source, pattern in (('requests', requests, r'Request<(\w+), \w+> (\w+)\{(\d+)\}'), ('channels', notifies, r'Notify<(\w+)> (\w+)\{(\d+)\}')):
        rows = re.findall(pattern, open(source).read())
        file.write(f'constexpr Name {table}[] = {{\n')
        file.writelines(f'    {{"{name}", {number}, "msg.{message}"}},\n' for message, name, number in rows)
        file.write('};\n')
