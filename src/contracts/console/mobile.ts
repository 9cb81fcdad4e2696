import * as z from "zod/mini";
import { DateTime, oneOf } from "../fields";

export const MobileSettings = z.object({
  loginEnabled: z.boolean(),
  updatedAt: z.nullable(DateTime),
  infrastructureReady: z.boolean(),
  authenticationMode: oneOf(["development", "ldap", "oidc"]),
  mobileSyncReady: z.boolean(),
  pushRelayReady: z.boolean(),
});
export type MobileSettings = z.infer<typeof MobileSettings>;

export const MobileSettingsUpdate = z.pick(MobileSettings, { loginEnabled: true });
export type MobileSettingsUpdate = z.infer<typeof MobileSettingsUpdate>;
