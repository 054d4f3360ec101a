"""Castles of the campaign in the player's own colours, for the map to show once they have fallen."""
from pathlib import Path

MENU = Path(__file__).resolve().parent / "../../content/sprites/menu"
TEAMS = {"#FF9485": "#8CCBFF", "#DB3042": "#3A92FB", "#9A1B3C": "#1F5FC6"}  # enemy: player

for kind in ("siege", "survival"):
    picture = (MENU / f"place_{kind}.svg").read_text()
    for enemy, player in TEAMS.items(): picture = picture.replace(enemy, player)
    (MENU / f"won_{kind}.svg").write_text(picture)
