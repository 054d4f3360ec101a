#!/usr/bin/env bash
# Simulates two players at home, each behind his own address. One runs the services, the other pastes the invitation that
# they have printed, with a host name in it. They meet in a clan, chat, and fight a duel. Run it as root, after building
# castles_tools and services_program (release).
set -u
cd "$(dirname "$0")/.." || exit 1
build=${1:-build/release}
work=$(mktemp -d)
end() {
    kill "$services" 2>/dev/null
    ip netns del castles-one 2>/dev/null
    ip netns del castles-two 2>/dev/null
    rm -rf "$work" /etc/netns/castles-two
}
trap end EXIT

ip netns add castles-one && ip netns add castles-two || exit 1
ip link add one netns castles-one type veth peer name two netns castles-two
number=1
for home in one two; do
    ip -n castles-$home addr add 10.99.0.$((number++))/24 dev $home
    ip -n castles-$home link set $home up
    ip -n castles-$home link set lo up
done
mkdir -p /etc/netns/castles-two
echo "10.99.0.1 myhome.example" >/etc/netns/castles-two/hosts

XDG_CONFIG_HOME=$work/one ip netns exec castles-one "$build/services/services" --port 8090 --data "$work/services" \
    --bind 0.0.0.0 --name myhome.example --pace 8 >"$work/printed" 2>"$work/services.log" &
services=$!
until grep -qs -- --invitation "$work/printed"; do
    kill -0 $services 2>/dev/null || { cat "$work/services.log"; exit 1; }
    sleep 0.1
done
pasted=$(sed -n 's|^\./run ||p' "$work/printed")

play() { # arguments: the player's home, what he does there, and how he reaches the services
    local home=$1
    shift
    XDG_CONFIG_HOME=$work/$home timeout 600 ip netns exec castles-$home "$build/castles_tools" --headless \
        --data "$work/data-$home" "$@" >"$work/$home.log" 2>&1 || { tail -n 3 "$work/$home.log"; return 1; }
}
fight() {
    play "$1" --duel --pace 8 --services "$2"
}

play one --clan --services 127.0.0.1:8090 &
first=$!
until grep -qs "^Clan: .* is in" "$work/one.log"; do # the first player founds the clan, the second one joins it
    kill -0 $first 2>/dev/null || exit 1
    sleep 0.1
done
# shellcheck disable=SC2086 # the pasted line contains several arguments
play two --clan $pasted && wait $first || exit 1
grep -h "^Clan:" "$work/one.log" "$work/two.log"

fight one 127.0.0.1:8090 &
first=$!
fight two myhome.example:8090 && wait $first || exit 1
grep -h "^Duel:" "$work/one.log" "$work/two.log"
if grep -q Disconnected "$work/one.log" "$work/two.log"; then exit 1; fi
echo "Both were in one clan, have talked, and fought each other."
