import type { FeaturePart } from "../../core/feature";
import { forgetMail } from "../mail-state";
import { saveUnsavedMails } from "../writing/writings";
import { watchMail } from "./watch-mail";

export const later: FeaturePart = {
  start: watchMail,
  on: { signingOut: (_, holdUp) => holdUp(saveUnsavedMails()), signedOut: forgetMail },
};
