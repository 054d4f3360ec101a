#!/usr/bin/env python3
"""Draws the battles' maps from the sketches beside this file: the ground, and what each side has at the beginning.

python3 tools/maps/draw.py              all maps
python3 tools/maps/draw.py LongNight    only this map

A sketch begins with the map's number, name and season. A fourth word is the seed for its woods, in place of the number.
Each sign stands for 5 x 5 map units:
    C the player   A his ally   E F enemies   0-9 a mine with the gold of this entry of caves_capacity   T a tower of E
    G a gate from which waves come   M a gate without waves   D a den of creeps   X a flag   $ a chest of gold
    c B O creeps, brutes, ogres   ^ hills   ~ water   = a bridge
The lines below it say more about the signs. If a sign stands on the map several times, its first line is for the first
place in reading order, and so on; its last line is also for all further places.
    E CpuLazy HP=800 Fighter 2    his character (records/fsm), the castle's hit points, and his first squads;
                                  with "alone" he has neither castle nor workers
    G Creep 3 @20+35x5, Ogre 1 + Brute 2 @40+35x4
                                  3 creeps after 20 s, then every 35 s, 5 waves in all; counts above 1 grow by 1 each time
The units of the waves have the level level_units of castles.json, or their own, such as "level=13". Change only the
sketches, not the files that this writes: content/templates/maps/content_*, content/records/maps and waves.
"""
import heapq
import json
import math
import os
import random
import re
import sys
from pathlib import Path

CONTENT = Path(os.environ.get("CONTENT") or Path(__file__).resolve().parents[2] / "content")
TOWER_IDS, FLAG_ID, MARKER_ID = 900101, 900001, 900002
CREEPS = {"c": ("Creep", 2), "B": ("Brute", 1), "O": ("Ogre", 1)}
WIDTH = 118     # of a line in the JSON files


class Sketch:
    def __init__(self, text):
        head, *lines = text.splitlines()
        number, self.name, self.season, *seed = head.split()
        self.number = int(number)
        self.woods = int(seed[0]) if seed else self.number
        self.rows = [line for line in lines if " " not in line]
        self.more = {}
        for line in lines[len(self.rows):]:
            self.more.setdefault(line[0], []).append(line[2:])
        self.is_arena = self.number > 100
        self.height, self.width = len(self.rows), len(self.rows[0])
        self.dice = random.Random(self.number)
        self.cells = {(x, y): sign for y, row in enumerate(self.rows) for x, sign in enumerate(row)}

    def place(self, cell):
        """The middle of the cell on the map. Castles stand a little farther outside."""
        x, y = cell
        at = [50 + 5 * (x - (self.width - 1) / 2), 25 + 5 * ((self.height - 1) / 2 - y)]
        if self.cells.get(cell) in tuple("CAEF"):
            at = [12 if x < self.width / 2 else 88, 25 if y == 4 else at[1]]
        return at

    def inside(self, cell):
        x, y = self.place(cell)
        return [min(max(x, 4), 96), min(max(y, 4.5), 45)]

    def all(self, signs):
        return [cell for cell, sign in self.cells.items() if sign in signs]

    def told(self, sign):
        """The places of a sign, with the sketch's settings for each."""
        lines = self.more.get(sign, [])
        for i, cell in enumerate(self.all(sign)):
            yield self.inside(cell), (lines[min(i, len(lines) - 1)] if lines else "")


def rectangles(cells):
    """The largest rectangles that cover these cells; together they have the same outline."""
    found = set()
    for x, y in cells:
        right = x
        while (right, y) in cells:
            top, bottom = y, y
            span = [(i, y) for i in range(x, right + 1)]
            while all((i, top - 1) in cells for i, _ in span): top -= 1
            while all((i, bottom + 1) in cells for i, _ in span): bottom += 1
            found.add((x, top, right, bottom))
            right += 1
    holds = lambda a, b: a != b and a[0] <= b[0] and a[1] <= b[1] and a[2] >= b[2] and a[3] >= b[3]
    return sorted(one for one in found if not any(holds(other, one) for other in found))


def hull(points):
    def half(points):
        chain = []
        for p in points:
            while len(chain) > 1 and ((chain[-1][0] - chain[-2][0]) * (p[1] - chain[-2][1]) -
                                      (chain[-1][1] - chain[-2][1]) * (p[0] - chain[-2][0])) <= 0.3:
                chain.pop()
            chain.append(p)
        return chain[:-1]
    points = sorted(points)
    return half(points) + half(points[::-1])


def blob(sketch, box, roundness, wobble):
    """A smooth outline without dents that fills a box. If the box touches the map's edge, the outline goes beyond it."""
    left, bottom, right, top = box
    left, right = (-4 if left < 3 else left), (104 if right > 97 else right)
    bottom, top = (-4 if bottom < 3 else bottom), (54 if top > 47 else top)
    middle, radius = ((left + right) / 2, (bottom + top) / 2), ((right - left) / 2, (top - bottom) / 2)
    count = 16 if right - left > 8 else 11
    points = []
    for i in range(count):
        angle = 2 * math.pi * (i + sketch.dice.uniform(-0.25, 0.25)) / count
        points.append([middle[k] + math.copysign(abs(wave) ** roundness, wave) * (radius[k] - sketch.dice.uniform(0, wobble))
                       for k, wave in enumerate((math.cos(angle), math.sin(angle)))])
    return [[round(v, 1) for v in p] for p in hull(points)]


def box_of(sketch, rectangle, shrink=0):
    left, top, right, bottom = rectangle
    (x0, y1), (x1, y0) = ([50 + 5 * (x - (sketch.width - 1) / 2), 25 + 5 * ((sketch.height - 1) / 2 - y)]
                          for x, y in ((left, top), (right, bottom)))
    return x0 - 2.5 + shrink, y0 - 2.5 + shrink, x1 + 2.5 - shrink, y1 + 2.5 - shrink


def hills(sketch):
    outlines = []
    for left, top, right, bottom in rectangles(set(sketch.all("^"))):
        while right - left > 5:     # several hills look better than a wall
            length = sketch.dice.randint(3, 4)
            outlines.append(blob(sketch, box_of(sketch, (left, top, left + length, bottom)), 0.55, 0.6))
            left += length - 1
        outlines.append(blob(sketch, box_of(sketch, (left, top, right, bottom)), 0.55, 0.4))
    return outlines


def waters(sketch):
    """Rivers cross the map, ponds don't."""
    rivers, ponds, wet = [], [], set(sketch.all("~="))
    while wet:
        body, edge = set(), [wet.pop()]
        while edge:
            x, y = edge.pop()
            body.add((x, y))
            near = {(x + i, y + k) for i in (-1, 0, 1) for k in (-1, 0, 1)} & wet
            wet -= near
            edge += near
        rows = sorted({y for _, y in body})
        if len(rows) < 6:
            ponds += [blob(sketch, box_of(sketch, one, 0.3), 0.8, 0.5) for one in rectangles(body)]
            continue
        points, bridges, width = [], [], 3
        for y in rows:
            xs = [x for x, other in body if other == y]
            at = [50 + 5 * (sum(xs) / len(xs) - (sketch.width - 1) / 2), 25 + 5 * ((sketch.height - 1) / 2 - y)]
            if any(sketch.cells[x, y] == "=" for x in xs):
                at[1] = max(at[1], 5)
                bridges.append(at)
            elif not any(sketch.cells.get((x, y + i)) == "=" for x in xs for i in (-1, 1)):
                at = [at[0] + sketch.dice.uniform(-1.1, 1.1), at[1]]
            points.append([round(v, 1) for v in at])
        if sum(x == min(x for x, _ in body) for x, _ in body) > 4 and len(body) > 1.5 * len(rows): width = 7
        points = [[points[0][0] + 1, 54], *points, [points[-1][0], -4]]
        rivers.append({"width": width, "points": points, "bridges": bridges})
    return rivers, ponds


def way(sketch, start, end):
    """The shortest path on dry, flat land."""
    queue, came = [(0, start, None)], {}
    while queue:
        cost, cell, before = heapq.heappop(queue)
        if cell in came: continue
        came[cell] = before
        if cell == end: break
        for dx in (-1, 0, 1):
            for dy in (-1, 0, 1):
                to = cell[0] + dx, cell[1] + dy
                sides = [sketch.cells.get(to, "^"), sketch.cells[cell[0] + dx, cell[1]] if dx and (cell[0] + dx, cell[1]) in sketch.cells else ".",
                         sketch.cells[cell[0], cell[1] + dy] if dy and (cell[0], cell[1] + dy) in sketch.cells else "."]
                if any(sign in "^~" for sign in sides) or (dy and "=" in (sketch.cells[cell], sides[0])): continue
                heapq.heappush(queue, (cost + math.hypot(dx, dy) + (1.5 if sides[0] in "T0123456789" else 0), to, cell))
    if end not in came: return []
    cells = [end]
    while came[cells[-1]]: cells.append(came[cells[-1]])
    return cells[::-1]


def clear(sketch, a, b):
    steps = int(math.dist(a, b)) + 1
    for i in range(steps + 1):
        x, y = a[0] + (b[0] - a[0]) * i / steps, a[1] + (b[1] - a[1]) * i / steps
        for dx, dy in ((0, 0), (1.6, 0), (-1.6, 0), (0, 1.6), (0, -1.6)):
            cell = (math.floor((x + dx - 50) / 5 + sketch.width / 2), math.floor((25 - y - dy) / 5 + sketch.height / 2))
            sign = sketch.cells.get(cell, ".")
            if sign in "^~=" or (sign.isdigit() and min(math.dist((x, y), end) for end in (a, b)) > 4): return False
    return True


def road(sketch, start, end, width):
    cells = way(sketch, start, end)
    if not cells: return []
    points = [sketch.place(cell) for cell in cells]
    keep, i = [points[0]], 0
    while i < len(points) - 1:
        j = max((k for k in range(i + 1, len(points)) if clear(sketch, points[i], points[k])), default=i + 1)
        keep.append(points[j])
        i = j
    bent = [keep[0]]
    for a, b in zip(keep, keep[1:]):
        parts = int(math.dist(a, b) // 11)
        for part in range(1, parts + 1):    # adds small bends to a straight path
            share, off = part / (parts + 1), sketch.dice.uniform(0.6, 1.7) * (-1) ** (part + len(bent))
            across = [(a[1] - b[1]) / math.dist(a, b) * off, (b[0] - a[0]) / math.dist(a, b) * off]
            point = [a[k] + (b[k] - a[k]) * share + across[k] for k in (0, 1)]
            if clear(sketch, point, point): bent.append(point)
        bent.append(b)
    lower = lambda cell, p: [p[0], p[1] - 1.2] if sketch.cells[cell] in "CAEF" else p
    bent[0], bent[-1] = lower(start, bent[0]), lower(end, bent[-1])
    bent = [[x, max(y, 5)] for x, y in bent]
    return [{"width": width, "points": [[round(v, 1) for v in p] for p in bent]}]


def roads(sketch):
    homes, goals = sketch.all("C"), sketch.all("EF") or sketch.all("XGD$")
    found = []
    for home in homes:
        for goal in goals:
            if sketch.cells[goal] != "F": found += road(sketch, home, goal, 1.0)
        for bridge in sketch.all("="):
            if not any(math.dist(sketch.place(bridge), p) < 3 for one in found for p in one["points"]):
                found += road(sketch, home, bridge, 0.7)
                for goal in sketch.all("E"): found += road(sketch, bridge, goal, 0.7)
    for mine in sketch.all("0123456789"):
        for home in homes + sketch.all("E"):
            if math.dist(home, mine) < 5: found += road(sketch, home, mine, 0.6)
    return found


def yards(sketch):
    size = {"C": (3, 1.35), "A": (3, 1.35), "E": (3, 1.35), "F": (3, 1.35), "G": (2, 0.9), "M": (2, 0.9), "D": (2.2, 1),
            "T": (1.5, 0.7), "c": (2, 0.9), "B": (2, 0.9), "O": (2, 0.9), "X": (1.6, 0.8), "$": (1.2, 0.6)}
    size.update(dict.fromkeys("0123456789", (2, 0.9)))
    return [{"at": [round(x, 1), round(y - (0.8 if sign in "CAEF" else 0.2), 1)], "radius": list(size[sign])}
            for cell, sign in sketch.cells.items() if sign in size for x, y in [sketch.inside(cell)]]


def ground(sketch):
    rivers, ponds = waters(sketch)
    painted = {"type": "MapGround", "seed": sketch.woods, "roads": roads(sketch), "yards": yards(sketch),
               "hills": hills(sketch), "ponds": ponds, "rivers": rivers}
    standing = []
    for cell in sketch.all("0123456789"):
        mine = int(sketch.cells[cell])
        standing.append({"name": f"Mine{mine}", "template": "buildings/cavesite", "position": sketch.inside(cell)})
        if mine: standing[-1]["components"] = [{"type": "PlaceForCave", "idCapacity": mine}]
    for river in rivers:
        for at in river["bridges"]:
            bridge = {"template": f"nature/{sketch.season}/bridge", "position": at}
            if river["width"] > 4: bridge["scale"] = [3.2, 2.3]
            standing.append(bridge)
    return {"name": "Map", "template": f"maps/{sketch.season}", "children": [
        {"name": "Background", "components": [{name: value for name, value in painted.items() if value != []}]},
        {"name": "StaticItem", "children": standing}]}


def put(name, at, **more):
    return {"spawnMapObjectName": name, "position": [round(v, 1) for v in at], **more}


def around(names, at, side):
    """Places units in rows of three, the first row in front."""
    return [put(name, (at[0] + side * 1.6 * (i // 3), at[1] + 1.2 - 1.2 * (i % 3))) for i, name in enumerate(names)]


def things(text):
    """Reads a line such as "CpuLazy HP=800 Fighter 2"."""
    values = dict(word.split("=") for word in text.split() if "=" in word)
    values = {name: int(value) if value.isdigit() else value for name, value in values.items()}
    names = []
    for word in text.split():
        if word.isdigit(): names += [names[-1]] * (int(word) - 1)
        elif "=" not in word: names.append(word)
    return names, values


def lord(at, text):
    names, values = things(text)
    side = 1 if at[0] < 50 else -1
    castle = put("Castle", at, **({} if side > 0 else {"flipX": True}), **({"upgradableParam": values} if values else {}))
    begin = [castle, put("Worker", (at[0] + side * 6, at[1])), put("Worker", (at[0] + side * 6, at[1] - 2))]
    towers = [name for name in names if name.endswith("Tower")]
    begin += [put(tower, (at[0] + side * 11, at[1] - 3)) for tower in towers]
    squads = [name for name in names if name not in towers and not name.startswith("Cpu")]
    if "alone" in names: begin, squads = [], squads[1:]
    return begin + [put(squad, (at[0] + side * (8 + 3 * (i // 2)), at[1] + (4, 1)[i % 2])) for i, squad in enumerate(squads)]


def waves(sketch, text, level):
    found = []
    for series in text.split(","):
        match = re.fullmatch(r"((?:\w+ \d+[ +]*)+)@(\d+)\+(\d+)x(\d+)", series.strip())
        if not match: raise SystemExit(f'{sketch.name}: "{series}" is no wave such as "Creep 3 + Brute 1 @20+35x5"')
        who, first, every, times = match.groups()
        for i in range(int(times)):
            units = [(name, int(count)) for name, count in re.findall(r"(\w+) (\d+)", who)]
            found.append((int(first) + i * int(every), [
                {"unitModel": name, "level": level, "count": count + (i if count > 1 else 0)} for name, count in units]))
    merged = {}
    for time, units in found: merged.setdefault(time, []).extend(units)
    return {"type": "SpawnPointWavesData", "waves": [{"exitTime": time, "units": merged[time]} for time in sorted(merged)]}


def seats(sketch, level, write):
    def seat(team, begin, **more):
        return {"teamNumber": team, **more, "mapSpawnPreset": {"listPreset": begin}}

    def mind(text):
        minds = [name for name in things(text)[0] if name.startswith("Cpu")]
        return {"onlyBot": True, **({"fsmList": minds} if minds else {})}

    found = []
    for at, text in sketch.told("C"):
        begin = lord(at, text)
        found.append(seat("Team1", begin))
    for at, text in sketch.told("A"): found.append(seat("Team1", lord(at, text), **mind(text)))

    rest = []   # the enemy's other objects
    towers = [put("GunTower", at) for at, _ in sketch.told("T")]
    for at, text in sketch.told("T"):
        if text: towers = [dict(tower, spawnMapObjectName=text) for tower in towers]
    for sign, record in (("G", "WaveGate"), ("D", "Den")):
        for i, (at, text) in enumerate(sketch.told(sign)):
            values = things(text.split("@")[0])[1]
            worth = values.pop("level", level)
            text = re.sub(r"\w+=\w+ *", "", text)
            if text:
                name = f"{sketch.name}{record}{i + 1 if len(sketch.all(sign)) > 1 else ''}".replace("WaveGate", "")
                write(f"records/waves/{name}.json", waves(sketch, text, worth))
                values["Waves"] = {"record": f"records/waves/{name}"}
            if "DependPoints" in values:
                for k, tower in enumerate(towers): tower["spawnId"] = TOWER_IDS + k
                values["DependPoints"] = ",".join(str(tower["spawnId"]) for tower in towers)
            rest.append(put(record, at, upgradableParam=values))
    rest += [put("Flag", at, spawnId=FLAG_ID) for at, _ in sketch.told("X")]
    rest += [put("WaveGate", at, spawnId=MARKER_ID) for at, _ in sketch.told("M")]
    gates = [one for one in rest if one["spawnMapObjectName"] == "WaveGate"]    # on a side of their own: nobody commands their units
    for sign in "EF":
        for at, text in sketch.told(sign):
            owns = towers + [one for one in rest if one not in gates]
            found.append(seat("Team2", lord(at, text) + owns, **({"arenaConfigBot": True} if sketch.is_arena else mind(text))))
            towers, rest = [], gates
    rest = towers + rest
    if rest: found.append(seat("Team2", rest, onlyBot=True))

    wild = [put("GoldChest", at, upgradableParam={"Price": 30}) for at, _ in sketch.told("$")]
    for sign, (name, count) in CREEPS.items():
        for at, text in sketch.told(sign):
            wild += around([name] * int(text or count), at, 1)
    if wild: found.append(seat("Neutrals", wild, onlyBot=True))
    return {"type": "MapPlayerPreset", "id": sketch.number, "playerPresets": found}


# Writes JSON in which everything that fits stands in one line.

def text_of(value, indent=0, used=0):
    line = json.dumps(value, ensure_ascii=False)
    if not isinstance(value, (dict, list)) or indent + used + len(line) <= WIDTH: return line
    pad = " " * (indent + 4)
    if isinstance(value, dict):
        parts = [f"{json.dumps(key)}: " + text_of(item, indent + 4, len(key) + 5) for key, item in value.items()]
        return "{\n" + ",\n".join(pad + part for part in parts) + "\n" + " " * indent + "}"
    if all(len(json.dumps(item)) < 30 for item in value):     # numbers and points fill their lines
        lines = [""]
        for item in map(json.dumps, value):
            if len(lines[-1]) + len(item) + 2 + indent + 4 > WIDTH: lines.append("")
            lines[-1] += (", " if lines[-1] else "") + item
        return "[\n" + ",\n".join(pad + one for one in lines) + "\n" + " " * indent + "]"
    return "[\n" + ",\n".join(pad + text_of(item, indent + 4, 1) for item in value) + "\n" + " " * indent + "]"


def write(path, value):
    (CONTENT / path).write_text(text_of(tidy(value)) + "\n")


def tidy(value):
    """Writes 12.0 as 12."""
    if isinstance(value, dict): return {key: tidy(item) for key, item in value.items()}
    if isinstance(value, (list, tuple)): return [tidy(item) for item in value]
    return int(value) if isinstance(value, float) and value.is_integer() else value


def main():
    castles = json.loads((CONTENT / "config/castles.json").read_text())
    levels = {one["spawn_preset_id"]: one.get("level_units", 1) for one in castles["meta_castles"]}
    sketches = [Sketch(text) for name in ("campaign", "arenas")
                for text in (Path(__file__).parent / f"{name}.txt").read_text().strip().split("\n\n")]
    for sketch in sketches:
        if len(sys.argv) > 1 and sketch.name not in sys.argv[1:]: continue
        write(f"templates/maps/content_{sketch.number}.json", ground(sketch))
        write(f"records/maps/{sketch.name}.json", seats(sketch, levels.get(sketch.number, 1), write))

    presets = json.loads((CONTENT / "records/MapPlayerPresets.json").read_text())
    drawn = [f"records/maps/{sketch.name}" for sketch in sketches]
    presets["mapPresetList"] = drawn + [one for one in presets["mapPresetList"] if one not in drawn and (CONTENT / (one + ".json")).exists()]
    write("records/MapPlayerPresets.json", presets)


if __name__ == "__main__":
    main()
