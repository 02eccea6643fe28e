"""The pictures of splash and login, which the game unloads afterwards."""
import login_scene, title

SCALE = 1.25


def frames(): return login_scene.frames() | title.frames()
