import type { FeaturePart } from "../feature";
import { startTypingExpiry } from "../people/people-events";
import { startAndroidResume } from "./android-resume";
import { startCatchingUp } from "./catch-up";
import { keepUp } from "./keep-up";

const services = [keepUp, startCatchingUp, startTypingExpiry, startAndroidResume];

export const later: FeaturePart = {
  start(core) {
    const stops = services.map((start) => start(core));
    return () => {
      for (const stop of stops.reverse()) stop();
    };
  },
};
