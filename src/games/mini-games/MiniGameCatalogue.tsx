/*
 * Lists the games as buttons in two groups and hands the chosen one to the parent, keeping no
 * state of its own. In a crowded conversation a notice appears and the tiles are locked, except
 * for the tank battle.
 */
import "./MiniGameCatalogue.css";
import { useTranslate } from "../../language/useTranslate";
import { Callout } from "../../ui/Callout";
import { Icon } from "../../ui/Icon";
import { type MiniGame, quickGames, sharedGames } from "./catalogue";
import { MiniGamePicture } from "./MiniGamePicture";

interface MiniGameCatalogueProps {
  /** More people than lots can be drawn for. */
  isCrowded: boolean;
  /**
   * Locks the tank battle too, which `isCrowded` alone leaves open.
   */
  disabled: boolean;
  /**
   * Gets the whole catalogue entry, so the parent need not look it up by kind.
   */
  onChoose: (game: MiniGame) => void;
}

/** All games to choose from. */
export function MiniGameCatalogue({ isCrowded, disabled, onChoose }: MiniGameCatalogueProps) {
  // Captions, titles and descriptions are translated here while rendering, so the catalogue
  // entries hold the untranslated texts.
  const t = useTranslate();
  // Both groups use this one function, so the locking rule is the same in each. The kind serves as
  // React's key and must therefore be unique within a list.
  const renderTile = (game: MiniGame) => (
    <li key={game.kind}>
      <button
        type="button"
        className="mini-game-tile"
        disabled={disabled || (isCrowded && game.kind !== "tank_battle")}
        onClick={() => onChoose(game)}
      >
        <MiniGamePicture kind={game.kind} size={112} />
        <span className="mini-game-tile-text">
          {game.caption && <small>{t(game.caption)}</small>}
          <strong>{t(game.title)}</strong>
          <span>{t(game.description)}</span>
        </span>
        <Icon name="chevron-right" size={16} />
      </button>
    </li>
  );
  return (
    <>
      <p>{t("동료와 한 판, 가벼운 선택도 함께.")}</p>
      {isCrowded && (
        <Callout kind="danger">
          {t(
            "추첨·그림 미니게임은 구성원 40명 미만인 대화에서 사용할 수 있습니다. 탱크 대전은 최대 6명이 참여합니다.",
          )}
        </Callout>
      )}
      <section className="mini-game-group">
        <h3>{t("함께 플레이")}</h3>
        <ul className="mini-game-tiles shared">{sharedGames.map(renderTile)}</ul>
      </section>
      <section className="mini-game-group">
        <h3>{t("가볍게 골라보기")}</h3>
        <ul className="mini-game-tiles">{quickGames.map(renderTile)}</ul>
      </section>
      <p className="mini-game-note">{t("게임·추첨 결과는 현재 대화에 공유됩니다.")}</p>
    </>
  );
}
