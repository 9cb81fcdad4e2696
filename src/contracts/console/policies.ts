/*
 * Derives the bodies that save message, file, and team and user policies from the schemas that
 * describe them, so limits are kept in one place.
 */
import * as z from "zod/mini";
import { areDistinct, checked } from "../fields";
import { AllowedExtensions, FilePolicy, MessagePolicy, TeamAndUserSettings } from "../policies";

export const MessagePolicyUpdate = z.pick(MessagePolicy, {
  deleteTimeLimitSeconds: true,
  editTimeLimitSeconds: true,
});
export type MessagePolicyUpdate = z.infer<typeof MessagePolicyUpdate>;

/**
 * `allowedExtensions` is left out of the pick and added again with a uniqueness check, which the
 * update has on top of the rules in AllowedExtensions.
 */
export const FilePolicyUpdate = z.extend(
  z.pick(FilePolicy, { maxFileSizeMb: true, maxFilesPerMessage: true }),
  {
    allowedExtensions: checked(AllowedExtensions, z.refine(areDistinct, "Allowed extensions must be unique")),
  },
);
export type FilePolicyUpdate = z.infer<typeof FilePolicyUpdate>;

export const UpdateAdminTeamAndUserSettingsRequest = z.omit(TeamAndUserSettings, { updatedAt: true });
export type UpdateAdminTeamAndUserSettingsRequest = z.infer<typeof UpdateAdminTeamAndUserSettingsRequest>;
