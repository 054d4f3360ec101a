"""Plays arena battles between pairs of games over a bad connection, and reports where the two devices disagree.

python3 tools/balance/two_devices.py                        50 battles in 20 minutes, if the machine has nothing else to do
python3 tools/balance/two_devices.py --battles 4            a quick check in seven minutes

Each game is connected to the services through a proxy that delays, reorders and loses packets. Sometimes the connection
fails for seconds, or one of the games is paused. Afterwards the program compares the units, houses and gold that each
device had with what the other device has seen of them. Three seconds after such a failure both must agree again.
The players' cards are random.
On a busy machine, games are delayed. They notice this themselves, and those moments are ignored. A battle with too few
moments left isn't counted.
Build the game and its services first: cmake --build build/release --target castles_tools services_program
"""
import asyncio
import bisect
import json
import math
import multiprocessing
import random
import re
import shutil
import signal
import socket
import subprocess
import sys
import tempfile
import threading
import time
from collections import Counter, defaultdict
from concurrent.futures import ThreadPoolExecutor
from pathlib import Path

from battles import ROOT, options_of, player, read_units

LATE = 0.2  # seconds by which a copy of a unit lags behind the unit on its owner's device
FAR, TOO_LONG = 1.0, 0.5  # a copy may be more than FAR map units from its right place for at most TOO_LONG seconds
NEWS = 2.0  # seconds after which both devices must know of gold, houses, births and deaths
RECOVERED = 3.0  # seconds after a disturbance; then both devices must agree again
LAG, AFTERMATH = 0.05, 4  # seconds that a game may stand still; it needs AFTERMATH times as long to catch up
ENOUGH = 0.5  # the part of a battle that must have run smoothly


class Way(asyncio.DatagramProtocol):
    """Forwards the packets of one game in one direction."""

    def __init__(self, options, count, shut, lags):
        self.options, self.count, self.shut, self.lags = options, count, shut, lags
        self.transport = self.other = self.peer = None

    def connection_made(self, transport): self.transport = transport

    def datagram_received(self, data, address):
        self.peer = address
        self.count.value += len(data)
        if random.random() < self.options.loss or time.monotonic() < self.shut.value: return
        late = self.options.delay / 2 + random.uniform(-1, 1) * self.options.jitter
        due = time.monotonic() + max(late, 0) / 1000 / self.options.pace
        asyncio.get_running_loop().call_later(due - time.monotonic(), self.other.send, data, due)

    def send(self, data, due):
        self.transport.sendto(data, self.peer)
        now, pace = time.monotonic(), self.options.pace
        if (now - due) * pace > LAG: print(now * pace, (now - due) * pace, file=self.lags, flush=True)


async def pass_on(reader, writer):
    try:
        while data := await reader.read(65536):
            writer.write(data)
            await writer.drain()
    except ConnectionError: pass
    finally: writer.close()


async def relay(options, services, ports, counts, shut, lags):
    loop, lags = asyncio.get_running_loop(), open(lags, "w")

    async def call(reader, writer):  # forwards HTTP unchanged; only the packets of the match rooms are disturbed
        there, back = await asyncio.open_connection("127.0.0.1", services)
        await asyncio.gather(pass_on(reader, back), pass_on(there, writer))

    for game, (up, down) in enumerate(counts):
        here, there = Way(options, up, shut, lags), Way(options, down, shut, lags)
        here.other, there.other, there.peer = there, here, ("127.0.0.1", services)
        await loop.create_datagram_endpoint(lambda: there, local_addr=("127.0.0.1", 0))
        while not here.transport:
            server = await asyncio.start_server(call, "127.0.0.1", 0)
            port = server.sockets[0].getsockname()[1]
            try: await loop.create_datagram_endpoint(lambda: here, local_addr=("127.0.0.1", port))
            except OSError: server.close()  # the port for packets is taken, so another one is tried
        ports[game] = port  # from now on, the games can connect
    await asyncio.Event().wait()


def run_relay(*between): asyncio.run(relay(*between))


class Line:
    """Services for one battle, and the connections of its two games to them. With shared services, late packets of an earlier battle would disturb it."""

    def __init__(self, options, home):
        with socket.socket() as free:
            free.bind(("127.0.0.1", 0))
            self.services_port = free.getsockname()[1]
        self.services = subprocess.Popen(
            [Path(options.game).parent / "services" / "services", "--port", str(self.services_port), "--data", home / "services",
             "--pace", str(options.pace)],
            cwd=ROOT, stdout=subprocess.DEVNULL, stderr=subprocess.DEVNULL)
        self.ports, self.shut = multiprocessing.Array("i", 2), multiprocessing.Value("d", 0)
        self.bytes = [[multiprocessing.Value("q", 0) for _ in ("up", "down")] for _ in self.ports]
        self.relay = multiprocessing.Process(
            target=run_relay, args=(options, self.services_port, self.ports, self.bytes, self.shut, home / "way.lags"), daemon=True)
        self.relay.start()
        while not all(self.ports) or not self.answers():
            if self.services.poll() is not None or not self.relay.is_alive():
                self.close()
                sys.exit("The services or the way to them could not begin.")
            time.sleep(0.1)

    def answers(self):
        with socket.socket() as call: return call.connect_ex(("127.0.0.1", self.services_port)) == 0

    def close(self):
        self.relay.terminate()
        self.services.kill()  # kill, because the services would wait for a running duel if they were only told to stop
        self.services.wait()


class Track:
    """What one device has seen of a battle."""

    def __init__(self, file):
        self.rows = [json.loads(line) for line in Path(file).read_text().splitlines()]
        self.times = [row["time"] for row in self.rows]
        self.mine = {i for i, player in enumerate(self.rows[0]["players"]) if player["mine"]}
        self.objects = defaultdict(lambda: ([], []))  # by player and number: times, and the object's state at each
        for row in self.rows:
            for player, number, *rest in row["objects"]:
                times, states = self.objects[player, number]
                times.append(row["time"])
                states.append(rest)

    def lags(self):
        """When the game stood still, and for how long."""
        in_time = min(row["behind"] for row in self.rows)
        return [(row["time"], row["behind"] - in_time) for row in self.rows if row["behind"] - in_time > LAG]

    def within(self, begin, end): return self.rows[bisect.bisect_left(self.times, begin):bisect.bisect(self.times, end)]

    def place(self, key, when):
        times, states = self.objects.get(key, ([], []))
        i = bisect.bisect_left(times, when)
        if i == 0 or i == len(times) or times[i] - times[i - 1] > 0.5: return None
        part = (when - times[i - 1]) / (times[i] - times[i - 1])
        return [a + (b - a) * part for a, b in zip(states[i - 1][1:3], states[i][1:3])]


class Smooth:
    """The times in which both devices and the connection between them ran smoothly."""

    def __init__(self, lags, troubles):
        self.rough = []
        troubles = [(when, when + lasted + RECOVERED - NEWS) for when, lasted in troubles]
        known = lambda when: any(begin <= when <= end for begin, end in troubles)
        for begin, end in sorted(troubles + [(when - lasted, when + lasted * AFTERMATH + LATE) for when, lasted in lags if not known(when)]):
            if self.rough and begin <= self.rough[-1][1]: self.rough[-1][1] = max(self.rough[-1][1], end)
            else: self.rough.append([begin, end])

    def at(self, when):
        i = bisect.bisect(self.rough, [when, math.inf])
        return i == 0 or self.rough[i - 1][1] < when

    def between(self, one, other):
        """The seconds between two moments in which everything ran smoothly."""
        begin, end = sorted((one, other))
        return end - begin - sum(max(0, min(end, until) - max(begin, since)) for since, until in self.rough)


class Streak:
    """The longest time without a break in which something was wrong."""

    def __init__(self): self.since, self.longest = {}, (0, None)

    def see(self, key, when, wrong, what=None):
        if not wrong: return self.since.pop(key, None)
        lasted = when - self.since.setdefault(key, when)
        if lasted > self.longest[0]: self.longest = (lasted, f"{key} {what or ''}")


def compare(seen, real, smooth):
    """Compares what one device has `seen` of its opponent with the `real` record of the opponent's own device."""
    end = min(seen.times[-1], real.times[-1]) - NEWS
    far, news, health, farthest = Streak(), Streak(), Streak(), 0
    for row in seen.rows:
        now = row["time"]
        is_smooth = smooth.at(now)
        if now > end or now < max(seen.times[0], real.times[0]) + NEWS: continue
        known = real.within(now - NEWS, now + 0.05)
        for i in real.mine:
            for what in ("gold", "age"):
                value = row["players"][i][what]
                news.see((what, i), now, is_smooth and all(old["players"][i][what] != value for old in known), value)
        for i, site in enumerate(row["sites"]):
            both = real.within(now - NEWS, now + NEWS)
            news.see(("site", i), now, is_smooth and all(old["sites"][i] != site for old in both), site)
        for player, number, kind, x, y, hp in row["objects"]:
            if player not in real.mine: continue
            place = real.place((player, number), now - LATE)
            away = math.dist(place, (x, y)) if place and is_smooth else 0
            farthest = max(farthest, away)
            far.see((player, number), now, away > FAR, f"of kind {kind}, {away:.1f} away")
            times, states = real.objects.get((player, number), ([], []))
            had = [state[3] for state in states[bisect.bisect_left(times, now - NEWS):bisect.bisect(times, now + NEWS)]]
            health.see((player, number), now, is_smooth and had and not min(had) - 1 <= hp <= max(had) + 1, f"of kind {kind}: {hp}, not {had[-1:]}")
    for key in set(seen.objects) | set(real.objects):
        if key[0] not in real.mine: continue
        here, there = seen.objects.get(key, ([], []))[0], real.objects.get(key, ([], []))[0]
        if not here or not there:
            one = [when for when in here or there if when < end]
            lasted, what = (smooth.between(one[0], one[-1]), "on one device alone") if one else (0, "")
        else:
            lasted = max(smooth.between(min(here[-1], end), min(there[-1], end)),
                         smooth.between(here[0], there[0]) if here[0] > seen.times[0] + NEWS else 0)
            what = "longer on one device"
        if lasted > news.longest[0]: news.longest = (lasted, f"{key} {what}")
    return farthest, far.longest, news.longest, health.longest


def times(file): return [tuple(map(float, line.split())) for line in Path(file).read_text().splitlines()]


def judge(home, games):
    """One line about a battle, and whether both devices saw the same; None if too little of it ran smoothly."""
    results = [re.search(r"Duel: (\w+), (\w+), after (\d+) s, castle (\d+)", game["said"]) for game in games]
    if not all(results): return "no end: " + " | ".join(game["said"][-300:] for game in games), False
    tracks = [Track(game["track"]) for game in games]
    faults = []
    troubles = times(home / "troubles")
    smooth = Smooth(sum((track.lags() for track in tracks), times(home / "way.lags")), troubles)
    smooth_part = sum(map(smooth.at, tracks[0].times)) / len(tracks[0].times)
    if smooth_part < ENOUGH: return f"the machine was too busy to tell: {smooth_part:.0%} smooth, {results[0][1]}", None
    if any("Disconnected" in result[2] for result in results): faults.append("the connection was lost")
    ends = {result[1] for result in results}
    if ends not in ({"Win", "Lose"}, {"Tie"}): faults.append(f"ends {ends}")
    farthest, gold = 0, [player["gold"] for player in tracks[0].rows[-1]["players"]]
    for seen, real in (tracks, tracks[::-1]):
        away, far, news, health = compare(seen, real, smooth)
        farthest = max(farthest, away)
        if far[0] > TOO_LONG: faults.append(f"astray for {far[0]:.1f} s: {far[1]}")
        if news[0] > NEWS: faults.append(f"unlike for {news[0]:.1f} s: {news[1]}")
        if health[0] > NEWS: faults.append(f"other health for {health[0]:.1f} s: {health[1]}")
    rates = [f"{game['bytes'][way] / max(tracks[0].times[-1] - tracks[0].times[0], 1) / 1000:.1f}" for game in games for way in (0, 1)]
    most = max(len(row["objects"]) for row in tracks[0].rows)
    line = (f"castle {results[0][4]}  {results[0][1]:4} {results[0][2]:12} {results[0][3]:>4} s  gold {gold}  at most {most} objects"
            f"  {len(troubles)} troubles  smooth {smooth_part:.0%}  farthest {farthest:.1f}  kB/s up, down: {' '.join(rates)}")
    return "\n    ".join([line, *faults]), not faults


def main():
    options = options_of(__doc__)
    options.set_defaults(game=str(ROOT / "build/release/castles_tools"))
    add = options.add_argument
    add("--battles", type=int, default=50)
    add("--side-by-side", type=int, default=12, help="battles at the same time; each needs a tenth of a core")
    add("--delay", type=float, default=150, help="round-trip time in ms")
    add("--jitter", type=float, default=25, help="the most by which a packet's delay varies, in ms")
    add("--loss", type=float, default=0.02, help="the share of packets that are lost")
    add("--trouble", type=float, default=7.5, help="the longest failure of the connection and the longest pause of a game, in seconds; 0: there are none")
    add("--pace", type=float, default=1, help="how many times faster than real time everything runs; lost packets are repeated in real time, so they may come late")
    add("--keep", help="a folder for the records of the battles")
    options = options.parse_args()
    folder = Path(options.keep or tempfile.mkdtemp(prefix="two_devices"))
    folder.mkdir(parents=True, exist_ok=True)

    units = read_units(options.content)
    cards = [name for name, unit in units.items() if unit.get("categorySpawnObject") == "Units" and "Price" in unit["upgradableParam"]]
    first = lambda card: int(units[card]["upgradableParam"].get("StartLevel", 1))  # no player owns the card below this level

    def disturb(home, line, games, ended):
        while not all((home / f"{side}.track").exists() for side in "ab"):
            if ended.wait(1): return
        with open(home / "troubles", "a") as troubles:
            while not ended.wait(random.uniform(15, 40) / options.pace):
                begin, lasts, stopped = time.monotonic(), random.uniform(1, max(options.trouble, 1)) / options.pace, random.choice([None, "a", "b"])
                if stopped: games[stopped].send_signal(signal.SIGSTOP)
                else: line.shut.value = begin + lasts
                time.sleep(lasts)
                if stopped: games[stopped].send_signal(signal.SIGCONT)
                print(begin * options.pace, (time.monotonic() - begin) * options.pace, file=troubles, flush=True)

    def play(home, line, side, games):
        data, track, log = home / side, home / f"{side}.track", home / f"{side}.log"
        data.mkdir()
        deck = ",".join(f"{card}:{first(card) + random.randint(0, 4)}" for card in random.sample(cards, 4))
        (data / "main.state").write_text(player(units, deck, 1))
        number = "ab".index(side)
        with open(log, "w") as out:
            games[side] = subprocess.Popen(
                [options.game, "--headless", "--duel", "--services", f"127.0.0.1:{line.ports[number]}", "--data", data, "--track", track,
                 "--pace", str(options.pace), "--content", options.content], cwd=ROOT, stdout=out, stderr=subprocess.STDOUT)
            try: games[side].wait(timeout=1200 / options.pace + 60)
            except subprocess.TimeoutExpired:
                games[side].kill()
                out.write("It took too long.")
        return {"said": log.read_text(), "track": track, "bytes": [way.value for way in line.bytes[number]]}

    def battle(number):
        home = folder / str(number)
        shutil.rmtree(home, ignore_errors=True)
        home.mkdir()
        (home / "troubles").touch()
        line, running, ended = Line(options, home), {}, threading.Event()
        try:
            with ThreadPoolExecutor(3) as two:
                if options.trouble: two.submit(disturb, home, line, running, ended)
                games = list(two.map(lambda side: play(home, line, side, running), "ab"))
                ended.set()
        finally: line.close()
        told, well = judges.apply(judge, (home, games))
        if not options.keep: shutil.rmtree(home)
        return f"{number:3}  {told}", well

    multiprocessing.set_start_method("forkserver")  # battles start in threads, which fork would not survive
    ends = Counter()
    with multiprocessing.Pool(1) as judges, ThreadPoolExecutor(options.side_by_side) as players:
        for line, well in players.map(battle, range(1, options.battles + 1)):
            print(line, flush=True)
            ends[well] += 1
    if not options.keep: shutil.rmtree(folder, ignore_errors=True)
    print(f"{ends[True]} of {ends[True] + ends[False]} battles were the same on both devices.")
    if ends[None]: print(f"{ends[None]} more battles were not compared, because the machine was too busy.")
    return ends[False] > 0 or not ends[True]


if __name__ == "__main__": sys.exit(main())
