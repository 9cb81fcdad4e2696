/*
 * Keeps the pin list in step with the conversation: opening loads it, leaving empties it, and
 * changes to messages reach it.
 */
import type { FeaturePart } from "../../core/feature";
import { pinState } from "./pin-state";
import { forgetPin, loadPins, updatePin } from "./pins";

export const later: FeaturePart = {
  on: {
    conversationLeft: (core) => pinState.reset(core),
    conversationOpened: (core) => loadPins(core),
    messageChanged: updatePin,
    messageDeleted: forgetPin,
  },
};
