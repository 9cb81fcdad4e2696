import { createContext } from "react";

/** Why somebody who was signed in has to sign in again; they may be in the middle of a sentence. */
export const SignInReason = createContext<string | undefined>(undefined);
