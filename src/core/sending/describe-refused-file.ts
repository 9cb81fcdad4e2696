import { toShownName } from "../../contracts/fields";
import type { Translate } from "../../language/translate";

/** Says which file does not go with a message, and why where that is known. */
export function describeRefusedFile(t: Translate, name: string, reason?: string): string {
  const failure = `${t("업로드 실패")} · ${toShownName(name)}`;
  return reason === undefined ? failure : `${failure} / ${t("실패 사유")}: ${reason}`;
}
