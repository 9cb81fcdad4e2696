import type { Feature } from "../../core/feature";
import { forgetPin, loadPins, pinState, updatePin } from "./pins";

export const pins: Feature = {
  on: {
    conversationLeft: (core) => pinState.reset(core),
    conversationOpened: loadPins,
    messageChanged: updatePin,
    messageDeleted: forgetPin,
  },
};
