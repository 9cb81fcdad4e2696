/*
 * Draws a parsed result as a card with a common header and a body that depends on the kind of
 * game. `looks` gives the header its icon and the card its colour, and `ResultBody` lists teams,
 * places or winners. Colours travel as a CSS custom property, so a list item that sets its own
 * overrides the card's for everything inside it.
 */
import "./MiniGameResultCard.css";
import { countOf } from "../../language/count-of";
import { translateMessage } from "../../language/translate";
import { useLanguage, useTranslate } from "../../language/useTranslate";
import { Icon, type IconName } from "../../ui/Icon";
import { nameTeam } from "../name-team";
import { cssValues, getMiniGameColor } from "../palette";
import type { ParsedMiniGameResult } from "./result-messages";

/** The icon of each game, and the colour of its picture. */
const looks: Record<ParsedMiniGameResult["kind"], { icon: IconName; color: number }> = {
  ladder: { icon: "products", color: 2 },
  winner_picker: { icon: "star", color: 0 },
  wheel: { icon: "refresh", color: 5 },
  team_split: { icon: "user", color: 3 },
  order_picker: { icon: "list-numbered", color: 1 },
};

/**
 * The palette has six colours and wraps around, so index 6 gets the colour of index 0 again.
 */
function colorOf(index: number) {
  return cssValues({ "--mini-game-color": getMiniGameColor(index) });
}

function ResultBody({ result }: { result: ParsedMiniGameResult }) {
  const t = useTranslate();
  // Teams and orders have shapes of their own; the three kinds left for `default` share `winners`
  // and `participants`, which lets the compiler narrow the type there. A new kind with another
  // shape needs its own case.
  switch (result.kind) {
    // The colour follows a team's position, not its name. `nameTeam` offers "Team 1" as the
    // translation of "1팀" and leaves names of another form alone.
    case "team_split":
      return (
        <ul className="mini-game-message-card-teams">
          {result.teams.map(({ name, members }, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: the list never changes, and names may repeat
            <li key={index} style={colorOf(index)}>
              <strong>{nameTeam(t, name)}</strong>
              <span>{members.join(", ")}</span>
            </li>
          ))}
        </ul>
      );
    // The place is counted from the position in the list, because the parser drops the number
    // written in the message.
    case "order_picker":
      return (
        <ol className="mini-game-message-card-order">
          {result.order.map((name, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: the list never changes, and names may repeat
            <li key={index} style={colorOf(index)}>
              <span className="mini-game-message-card-place">{index + 1}</span>
              {name}
            </li>
          ))}
        </ol>
      );
    // Only the wheel gets the extra decorative element. The number of participants is that of the
    // names read from the message, in which blank entries between commas are already gone.
    default:
      return (
        <>
          <div className="mini-game-message-card-winners">
            {result.kind === "wheel" && <span className="mini-game-message-card-wheel" aria-hidden="true" />}
            <p>
              <small>{t("당첨")}</small>
              <strong>{result.winners.join(", ")}</strong>
            </p>
          </div>
          <footer>
            {t(`참여 ${result.participants.length}명`, countOf(result.participants.length, "participant"))}
          </footer>
        </>
      );
  }
}

/** What a drawing of lots came to. */
export function MiniGameResultCard({ result }: { result: ParsedMiniGameResult }) {
  const t = useTranslate();
  // `result.title` stays Korean, as it was read. The label below therefore takes both, the Korean
  // title for its first text and the translated one for its second.
  const title = translateMessage(useLanguage(), result.title);
  // `looks` is a record over every kind, so this lookup cannot miss, and a kind added to the type
  // fails to compile until it has a look.
  const { icon, color } = looks[result.kind];
  return (
    <section
      className={`mini-game-message-card ${result.kind}`}
      data-mini-game-kind={result.kind}
      aria-label={t(`${result.title} 결과`, `${title} result`)}
      style={colorOf(color)}
    >
      <header>
        <span className="mini-game-message-card-icon">
          <Icon name={icon} size={16} />
        </span>
        <span>
          <small>{t("미니게임 결과")}</small>
          <strong>{title}</strong>
        </span>
      </header>
      <div className="mini-game-message-card-body">
        <ResultBody result={result} />
      </div>
    </section>
  );
}
