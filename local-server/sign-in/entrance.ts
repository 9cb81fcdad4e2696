/*
 * Supplies the sign-in settings through ownState: they start in development mode, with local login
 * and both kinds of signup turned off.
 */
import type { Meta } from "../../src/contracts/site";
import type { Company } from "../core/company";
import { ownState } from "../core/own-state";

type Entrance = Pick<Meta, "authMode" | "registration">;

/** Which ways in the sign-in page offers. */
export const entranceOf = ownState(
  (_: Company): Entrance => ({
    authMode: "development",
    registration: { localLoginEnabled: false, localSignupEnabled: false, invitationSignupEnabled: false },
  }),
);
