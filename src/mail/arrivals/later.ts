import type { FeaturePart } from "../../core/feature";
import { forgetMail } from "../mail-state";
import { watchMail } from "./watch-mail";

async function saveMails(): Promise<void> {
  const { saveUnsavedMails } = await import("../writing/writings");
  await saveUnsavedMails();
}

export const later: FeaturePart = {
  start: watchMail,
  on: { signingOut: (_, holdUp) => holdUp(saveMails()), signedOut: forgetMail },
};
