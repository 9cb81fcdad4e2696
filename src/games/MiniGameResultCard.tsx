/*
 * Shows a parsed game result as a card with a heading and a body that depends on the kind of game.
 * MiniGameResultCard translates the title, picks the icon and leaves the rest to ResultBody, which
 * narrows the result by its kind and so reads only fields that this kind has. Both are pure
 * functions of the result and keep no state.
 */
import "./MiniGameResultCard.css";
import { countOf } from "../language/count-of";
import { translateMessage } from "../language/translate";
import { useLanguage, useTranslate } from "../language/useTranslate";
import { Icon, type IconName } from "../ui/Icon";
import type { ParsedMiniGameResult } from "./result-messages";

/**
 * The Record type demands an icon for each kind, so a new kind does not compile until it has one
 * here.
 */
const icons: Record<ParsedMiniGameResult["kind"], IconName> = {
  ladder: "products",
  winner_picker: "star",
  wheel: "refresh",
  team_split: "user",
  order_picker: "list-numbered",
};

function ResultBody({ result }: { result: ParsedMiniGameResult }) {
  const t = useTranslate();
  switch (result.kind) {
    case "team_split":
      return (
        <ul className="mini-game-result-card-teams">
          {result.teams.map(({ name, members }, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: the list never changes, and names may repeat
            <li key={index}>
              <strong>{name}</strong>
              <span>{members.join(", ")}</span>
            </li>
          ))}
        </ul>
      );
    // Places are counted from 1, so the first name in the array gets place 1.
    case "order_picker":
      return (
        <ol className="mini-game-result-card-order">
          {result.order.map((name, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: the list never changes, and names may repeat
            <li key={index}>
              <span className="mini-game-result-card-place">{index + 1}</span>
              {name}
            </li>
          ))}
        </ol>
      );
    // Takes ladder, winner_picker and wheel, which share winners and participants; the wheel gets
    // an ornament on top. A new kind without those two fields needs a case of its own above.
    default:
      return (
        <>
          <div className="mini-game-result-card-winners">
            {result.kind === "wheel" && <span className="mini-game-result-card-wheel" aria-hidden="true" />}
            <small>{t("당첨")}</small>
            <strong>{result.winners.join(", ")}</strong>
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
  // Needed apart from the raw title: the label's Korean text uses the title as it came, its
  // English text this translated one.
  const title = translateMessage(useLanguage(), result.title);
  return (
    <section
      className={`mini-game-result-card ${result.kind}`}
      data-mini-game-kind={result.kind}
      aria-label={t(`${result.title} 결과`, `${title} result`)}
    >
      <header>
        <Icon name={icons[result.kind]} size={16} />
        <span>
          <small>{t("미니게임 결과")}</small>
          <strong>{title}</strong>
        </span>
      </header>
      <ResultBody result={result} />
    </section>
  );
}
