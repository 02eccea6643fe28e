"""Caches generated files by their recipes, so that all checkouts on a machine generate each picture and sound only once.

The store is `vosk-assets` in the user's cache folder; it may be deleted at any time.
"""
import hashlib, os, pathlib, shutil

STORE = pathlib.Path(os.environ.get('XDG_CACHE_HOME') or pathlib.Path.home() / '.cache') / 'vosk-assets'


def once(recipe, target, produce):
    """Writes to `target` what `produce(path)` generates from the recipe, or takes it from the cache."""
    kept = STORE / (hashlib.sha256(recipe.encode()).hexdigest() + target.suffix)
    partial = target.with_name(f'{target.stem}.{os.getpid()}{target.suffix}')
    if kept.exists():
        shutil.copy(kept, partial)
    else:
        produce(partial)
        try:
            STORE.mkdir(parents=True, exist_ok=True)
            copy = kept.with_name(f'{kept.name}.{os.getpid()}')
            shutil.copy(partial, copy)
            copy.replace(kept)
        except OSError:
            pass  # without space for the cache, later builds take longer, but this one succeeds
    partial.replace(target)
