import type { MailDraft } from "../../contracts/mail";
import { MailWriting } from "./MailWriting";
import { writings } from "./writings";

/** Goes on writing where the page knows of a newer version than the given one, else begins with that. */
export function continueWriting(draft: MailDraft): MailWriting {
  for (const writing of writings) {
    const { isGone, isUnsaved, state } = writing;
    const isSame = state.draft.id === draft.id;
    if (isSame && !isGone && (isUnsaved || state.saved.revision >= draft.revision)) return writing;
    if (isSame || isGone) writings.delete(writing);
  }
  const writing = new MailWriting(draft);
  writings.add(writing);
  return writing;
}
