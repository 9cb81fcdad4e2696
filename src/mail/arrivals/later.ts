import type { FeaturePart } from "../../core/feature";
import { forgetMail } from "../mail-state";
import { watchMail } from "./watch-mail";

export const later: FeaturePart = { start: watchMail, on: { signedOut: forgetMail } };
