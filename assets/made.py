"""Keeps what was made of a recipe, so that every checkout of the project on a machine makes a picture or a sound only once.

The store is `vosk-assets` in the user's cache folder; it may be deleted at any time.
"""
import hashlib, os, pathlib, shutil

STORE = pathlib.Path(os.environ.get('XDG_CACHE_HOME') or pathlib.Path.home() / '.cache') / 'vosk-assets'


def once(recipe, target, produce):
    """Brings to `target` what `produce(path)` makes of the recipe, or has made of it before."""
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
            pass   # a full disk costs time, not the build
    partial.replace(target)
