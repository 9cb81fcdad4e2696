import * as z from "zod";
import { areDistinct } from "../fields";
import { FilePolicy, MessagePolicy, TeamAndUserSettings } from "../policies";

export const MessagePolicyUpdate = MessagePolicy.pick({
  deleteTimeLimitSeconds: true,
  editTimeLimitSeconds: true,
});
export type MessagePolicyUpdate = z.infer<typeof MessagePolicyUpdate>;

export const FilePolicyUpdate = z.object({
  maxFileSizeMb: FilePolicy.shape.maxFileSizeMb,
  maxFilesPerMessage: FilePolicy.shape.maxFilesPerMessage,
  allowedExtensions: FilePolicy.shape.allowedExtensions.refine(
    areDistinct,
    "Allowed extensions must be unique",
  ),
});
export type FilePolicyUpdate = z.infer<typeof FilePolicyUpdate>;

export const UpdateAdminTeamAndUserSettingsRequest = TeamAndUserSettings.omit({ updatedAt: true });
export type UpdateAdminTeamAndUserSettingsRequest = z.infer<typeof UpdateAdminTeamAndUserSettingsRequest>;
