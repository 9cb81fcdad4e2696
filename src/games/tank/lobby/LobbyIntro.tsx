/*
 * Draws a still scene of the chosen map with the person's tank on level ground, and sets a heading
 * and the mode beside it. It reuses the drawing parts of the battlefield, so they must be fed
 * bands in the battlefield's form. The heading is the result of the last battle if that has
 * finished, otherwise a fixed line.
 */
import "./LobbyIntro.css";
import { useLanguage, useTranslate } from "../../../language/useTranslate";
import { Backdrop } from "../battlefield/backdrop/Backdrop";
import { Ground } from "../battlefield/Ground";
import { bandsToPaths } from "../battlefield/terrain-outline";
import { translateNotice } from "../notices";
import { canCreate, isAgainstComputer, shownTank } from "../session/situation";
import { useBattle } from "../session/useBattle";
import { TankDrawing } from "../sprites/TankDrawing";

const view = { width: 960, height: 260 };
const surface = 208;
/**
 * One entry for each of the 960 columns, each with a single band from 208 down to the lower edge
 * at 260. Ground and outline are made once, when the module loads, since they never change.
 */
const ground = Array.from({ length: view.width }, () => [surface, view.height]);
const outline = bandsToPaths(ground);
/** How many times as large as in a battle the tank stands there. */
const size = 2.2;

/** What awaits the player, or how the last battle ended, before the chosen field. */
export function LobbyIntro() {
  const t = useTranslate();
  const language = useLanguage();
  // An empty text stands for no finished battle and makes the heading fall back to the fixed line.
  const lastNotice = useBattle(({ game }) => (game?.status === "finished" ? game.notice : ""));
  // Before a battle is created the map comes from the person's own options, afterwards from the
  // game, so guests see what the host has set. Without game data the plain is shown.
  const map = useBattle((battle) =>
    canCreate(battle) ? battle.options.map : (battle.game?.gdd?.options.map ?? "plain"),
  );
  const tank = useBattle(shownTank);
  const isSolo = useBattle(isAgainstComputer);
  return (
    <div className="tank-intro">
      <svg
        viewBox={`0 0 ${view.width} ${view.height}`}
        preserveAspectRatio="xMidYMax slice"
        aria-hidden="true"
      >
        <Backdrop map={map} view={view} />
        <Ground map={map} bands={ground} outline={outline} isSnowy={false} />
        <g transform={`translate(${view.width / 2} ${surface - 12 * size}) scale(${size})`}>
          <TankDrawing kind={tank} direction={1} />
        </g>
      </svg>
      <div className="tank-intro-text">
        <p className="tank-intro-eyebrow">CHOOSE YOUR MACHINE</p>
        <h3>{lastNotice ? translateNotice(language, lastNotice) : t("한 발의 각도, 완전히 다른 승부.")}</h3>
        <p>{t("탱크 12종과 랜덤 전용 슈퍼탱크. 바람을 읽고, 지형을 바꾸고, 마지막까지 살아남으세요.")}</p>
        <p className="tank-intro-mode">
          <strong>{isSolo ? "VS COMPUTER" : "2–6 PLAYERS"}</strong>
          {isSolo ? t("1:1 · 보통 난이도") : t("실시간 턴제 · 개인전")}
        </p>
      </div>
    </div>
  );
}
