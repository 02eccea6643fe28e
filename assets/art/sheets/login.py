"""What splash and login are made of. It shows the game at its best for a minute and is then dropped."""
import login_scene, title

SCALE = 1.25


def frames(): return login_scene.frames() | title.frames()
