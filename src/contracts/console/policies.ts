import * as z from "zod/mini";
import { areDistinct, checked } from "../fields";
import { FilePolicy, MessagePolicy, TeamAndUserSettings } from "../policies";

export const MessagePolicyUpdate = z.pick(MessagePolicy, {
  deleteTimeLimitSeconds: true,
  editTimeLimitSeconds: true,
});
export type MessagePolicyUpdate = z.infer<typeof MessagePolicyUpdate>;

export const FilePolicyUpdate = z.object({
  maxFileSizeMb: FilePolicy.shape.maxFileSizeMb,
  maxFilesPerMessage: FilePolicy.shape.maxFilesPerMessage,
  allowedExtensions: checked(
    FilePolicy.shape.allowedExtensions,
    z.refine(areDistinct, "Allowed extensions must be unique"),
  ),
});
export type FilePolicyUpdate = z.infer<typeof FilePolicyUpdate>;

export const UpdateAdminTeamAndUserSettingsRequest = z.omit(TeamAndUserSettings, { updatedAt: true });
export type UpdateAdminTeamAndUserSettingsRequest = z.infer<typeof UpdateAdminTeamAndUserSettingsRequest>;
