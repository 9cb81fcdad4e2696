/*
 * Joins the sign-in and session routes into one subsystem and fills it with sample sessions.
 */
import type { Subsystem } from "../core/subsystem";
import { people } from "../seed/people";
import { openSession, sessionRoutes } from "./sessions";
import { signInRoutes } from "./sign-in";

const devices = [
  "Mozilla/5.0 (Windows NT 10.0; Win64; x64) AppleWebKit/537.36 (KHTML, like Gecko) Chrome/141.0.0.0 Safari/537.36 Edg/141.0.0.0",
  "Mozilla/5.0 (Linux; Android 15; SM-S931N) AppleWebKit/537.36 (KHTML, like Gecko) Chrome/141.0.0.0 Mobile Safari/537.36",
];

/** The ways in, and where people are signed in. */
export const signIn: Subsystem = {
  routes: [...signInRoutes, ...sessionRoutes],
  seed(company) {
    // Two people on two devices make four sessions. Their accounts and teams must exist by now, or
    // openSession refuses them.
    for (const { key } of people.slice(0, 2)) {
      for (const device of devices) openSession(company, `account-${key}`, device);
    }
  },
};
