import type { FeaturePart } from "../feature";
import { startTypingExpiry } from "../people/people-events";
import { startCatchingUp } from "./catch-up";
import { keepUp } from "./keep-up";
import { startReadingOnReturn } from "./read-on-return";
import { startResuming } from "./resume";

const services = [keepUp, startCatchingUp, startTypingExpiry, startResuming, startReadingOnReturn];

export const later: FeaturePart = {
  start(core) {
    const stops = services.map((start) => start(core));
    return () => {
      for (const stop of stops.reverse()) stop();
    };
  },
};
