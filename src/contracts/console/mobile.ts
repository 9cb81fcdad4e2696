/*
 * Describes the mobile app settings. Only `loginEnabled` can be changed; the readiness flags and
 * the authentication mode are reported beside it and are not part of the update.
 */
import * as z from "zod/mini";
import { DateTime } from "../fields";
import { AuthMode } from "../site";

export const MobileSettings = z.object({
  loginEnabled: z.boolean(),
  updatedAt: z.nullable(DateTime),
  infrastructureReady: z.boolean(),
  authenticationMode: AuthMode,
  mobileSyncReady: z.boolean(),
  pushRelayReady: z.boolean(),
});
export type MobileSettings = z.infer<typeof MobileSettings>;

export const MobileSettingsUpdate = z.pick(MobileSettings, { loginEnabled: true });
export type MobileSettingsUpdate = z.infer<typeof MobileSettingsUpdate>;
