"""Rows of the master data, for pictures that exist once per row."""
from pathlib import Path

MASTER = Path(__file__).resolve().parent.parent / 'master'


def rows(table):
    """Every row as a dictionary; column names without their type."""
    lines = (MASTER / f'{table}.tsv').read_text('utf-8-sig').splitlines()
    names = [name.split(':')[0] for name in lines[0].split('\t')]
    return [dict(zip(names, line.split('\t'))) for line in lines[1:] if line]
