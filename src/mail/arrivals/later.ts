/*
 * Ties mail to the session: two watchers start with it, signing out is given the saving of unsaved
 * mails to wait for, and mail state is forgotten afterwards.
 */
import type { FeaturePart } from "../../core/feature";
import { forgetMail } from "../mail-state";
import { followSentMails } from "../writing/sent-mails";
import { saveUnsavedMails } from "../writing/writings";
import { watchMail } from "./watch-mail";

export const later: FeaturePart = {
  start: [watchMail, followSentMails],
  on: { signingOut: (_, holdUp) => holdUp(saveUnsavedMails()), signedOut: forgetMail },
};
