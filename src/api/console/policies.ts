/*
 * Saves the policies for messages and files, and reads and saves the settings for teams and users.
 * The two policies are only written here, under workspace paths; the team and user settings have
 * an admin path that serves both directions.
 */
import type {
  FilePolicyUpdate,
  MessagePolicyUpdate,
  UpdateAdminTeamAndUserSettingsRequest,
} from "../../contracts/console/policies";
import { FilePolicy, MessagePolicy, TeamAndUserSettings } from "../../contracts/policies";
import { get, patch } from "../request";

export const updateMessagePolicy = (policy: MessagePolicyUpdate) =>
  patch(MessagePolicy, "/api/v1/workspace/message-policy", policy);

export const updateFilePolicy = (policy: FilePolicyUpdate) =>
  patch(FilePolicy, "/api/v1/workspace/file-policy", policy);

export const getAdminTeamAndUserSettings = () => get(TeamAndUserSettings, "/api/v1/admin/team-and-users");

export const updateAdminTeamAndUserSettings = (settings: UpdateAdminTeamAndUserSettingsRequest) =>
  patch(TeamAndUserSettings, "/api/v1/admin/team-and-users", settings);
