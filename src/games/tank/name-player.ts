import type { TankPlayer } from "../../contracts/tank-battle";
import type { Translate } from "../../language/translate";

/** The name of who plays a tank: the computer's is a word like others. */
export function namePlayer(
  { displayName, computer }: Pick<TankPlayer, "displayName" | "computer">,
  t: Translate,
): string {
  return computer ? t("컴퓨터") : displayName;
}
