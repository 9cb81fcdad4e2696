/*
 * Joins the routes and the seed of accounts into one subsystem, with a deed that sets how a person
 * appears.
 */
import * as z from "zod/mini";
import { PresenceStatus } from "../../src/contracts/presence";
import { announcePresence } from "../core/presence";
import { deed, type Subsystem } from "../core/subsystem";
import { profileRoutes } from "./profiles";
import { seedPeople } from "./seed";

/** Accounts, their profiles and their presence. */
export const people: Subsystem = {
  routes: profileRoutes,
  seed: seedPeople,
  deeds: {
    appear: deed(z.object({ text: PresenceStatus }), (company, person, { text }) => {
      // Stored before it is announced, so that whoever reads it on the news gets the new value.
      person.restingPresence = text;
      announcePresence(company, person.accountId);
    }),
  },
};
