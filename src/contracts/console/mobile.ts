import * as z from "zod";
import { DateTime } from "../fields";

export const MobileSettings = z.object({
  loginEnabled: z.boolean(),
  updatedAt: DateTime.nullable(),
  infrastructureReady: z.boolean(),
  authenticationMode: z.enum(["development", "ldap", "oidc"]),
  mobileSyncReady: z.boolean(),
  pushRelayReady: z.boolean(),
});
export type MobileSettings = z.infer<typeof MobileSettings>;

export const MobileSettingsUpdate = MobileSettings.pick({ loginEnabled: true });
export type MobileSettingsUpdate = z.infer<typeof MobileSettingsUpdate>;
