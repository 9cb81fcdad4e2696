/*
 * Shows one sample battle with selects for map, tank and ammo and a button that fires. The address
 * sets the first choice, read once when the module loads, and can ask for a shot already under
 * way. A new selection replaces the battle, while aiming alters only the choice, which the next
 * shot then reads.
 */
import { useState } from "react";
import { TankAmmo, TankId, TankItemId, TankMapId } from "../../../contracts/tank-battle";
import { BattlefieldBoard } from "../battlefield/BattlefieldBoard";
import type { RulesGame } from "../engine/game";
import { tankKinds } from "../engine/tank-kinds";
import { hudWindRound } from "../playback/timeline";
import { WindBanner } from "../wind/WindBanner";
import { createSampleBattle, fireSample, type SampleChoice } from "./sample-battle";

/** What the address asks for, so that a picture of it can be taken again. */
const asked = new URLSearchParams(location.search);

/**
 * A missing or unknown value gives the fallback: with a "tank" that is no option, the twin is
 * shown.
 */
function ask<Choice extends string>(name: string, choices: readonly Choice[], fallback: Choice): Choice {
  return choices.find((choice) => choice === asked.get(name)) ?? fallback;
}

/**
 * An empty number counts as 0, since ?? replaces only a missing one. For "weather" and "earlier"
 * presence alone counts, so even weather=false turns the weather on.
 */
const firstChoice: SampleChoice = {
  map: ask("map", TankMapId.options, "plain"),
  tank: ask("tank", TankId.options, "twin"),
  ammo: ask("ammo", TankAmmo.options, "special"),
  item: TankItemId.options.find((item) => item === asked.get("item")) ?? null,
  angle: Number(asked.get("angle") ?? 45),
  power: Number(asked.get("power") ?? 70),
  wind: Number(asked.get("wind") ?? 4),
  weather: asked.has("weather"),
  // Until then both salvos of a double shot were in the air at the same time.
  version: asked.has("earlier") ? 5 : 6,
};

/** So many milliseconds after a shot, when the address asks for it. */
const elapsed = asked.get("at");

/** A battlefield on which one can fire with any tank. */
export function Battlefields() {
  const [choice, setChoice] = useState(firstChoice);
  const [now, setNow] = useState(() => Date.now());
  const [game, setGame] = useState<RulesGame>(() => {
    const battle = createSampleBattle(choice);
    // With at=500 the shot is dated 500 ms before `now`, so the board opens half a second into it.
    return elapsed === null ? battle : fireSample(battle, choice, now - Number(elapsed));
  });

  const change = (changes: Partial<SampleChoice>) => {
    // The battle is built from `next`, because `choice` keeps its old value until the next render.
    const next = { ...choice, ...changes };
    setChoice(next);
    setGame(createSampleBattle(next));
  };
  // Each shot starts from a new battle, so damage does not add up. One time serves both the shot
  // and the clock, which puts the board at the shot's very beginning.
  const fire = () => {
    const at = Date.now();
    setNow(at);
    setGame(fireSample(createSampleBattle(choice), choice, at));
  };
  const select = <Name extends "map" | "tank" | "ammo">(
    name: Name,
    options: readonly SampleChoice[Name][],
  ) => (
    <select
      aria-label={name}
      value={choice[name]}
      onChange={(event) => change({ [name]: options[event.target.selectedIndex] })}
    >
      {options.map((option) => (
        <option key={option}>{option}</option>
      ))}
    </select>
  );

  const { minAngle, maxAngle } = tankKinds[choice.tank];
  // An angle from the address or from another tank may lie outside this barrel's range. Only what
  // the board gets is limited; the choice keeps its value.
  const angle = Math.min(maxAngle, Math.max(minAngle, choice.angle));
  return (
    <>
      <div className="battlefield-sample">
        <BattlefieldBoard
          game={game}
          accountId="a"
          angle={angle}
          power={choice.power}
          direction={1}
          ammo={choice.ammo}
          item={choice.item}
          now={now}
          onAim={(aimed) => setChoice({ ...choice, angle: aimed })}
        />
        <WindBanner wind={hudWindRound(game, now).wind} />
      </div>
      <p className="battlefield-choices">
        {select("map", TankMapId.options)}
        {select("tank", TankId.options)}
        {select("ammo", TankAmmo.options)}
        <button type="button" className="button" onClick={fire}>
          Fire
        </button>
      </p>
    </>
  );
}
