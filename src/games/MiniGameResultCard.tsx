import "./MiniGameResultCard.css";
import { Icon, type IconName } from "../ui/Icon";
import type { ParsedMiniGameResult } from "./result-messages";

const icons: Record<ParsedMiniGameResult["kind"], IconName> = {
  ladder: "products",
  winner_picker: "star",
  wheel: "refresh",
  team_split: "user",
  order_picker: "list-numbered",
};

function ResultBody({ result }: { result: ParsedMiniGameResult }) {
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
    default:
      return (
        <>
          <div className="mini-game-result-card-winners">
            {result.kind === "wheel" && <span className="mini-game-result-card-wheel" aria-hidden="true" />}
            <small>당첨</small>
            <strong>{result.winners.join(", ")}</strong>
          </div>
          <footer>참여 {result.participants.length}명</footer>
        </>
      );
  }
}

/** What a drawing of lots came to. Its texts are Korean for every reader, as is the message behind it. */
export function MiniGameResultCard({ result }: { result: ParsedMiniGameResult }) {
  return (
    <section
      className={`mini-game-result-card ${result.kind}`}
      data-mini-game-kind={result.kind}
      aria-label={`${result.title} 결과`}
    >
      <header>
        <Icon name={icons[result.kind]} size={16} />
        <span>
          <small>미니게임 결과</small>
          <strong>{result.title}</strong>
        </span>
      </header>
      <ResultBody result={result} />
    </section>
  );
}
