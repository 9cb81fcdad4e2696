/*
 * Draws the favorite entry for both kinds of conversation; the caller supplies the state and does
 * the toggling.
 */
import { useTranslate } from "../../language/useTranslate";
import { MenuItem } from "../../ui/MenuItem";

export function FavoriteMenuItem({ isFavorite, onToggle }: { isFavorite: boolean; onToggle: () => void }) {
  const t = useTranslate();
  return (
    <MenuItem
      icon="star"
      filled={isFavorite}
      label={t(isFavorite ? "즐겨찾기 해제" : "즐겨찾기")}
      onChoose={onToggle}
    />
  );
}
