import * as z from "zod";
import { Channel, DirectConversation } from "./conversations";
import { IdString } from "./fields";
import { Organization, User } from "./people";
import { FilePolicy, IntegrationSettings, MessagePolicy, TeamAndUserSettings } from "./policies";
import { SidebarCategory } from "./sidebar";

/** All that the workspace of one team needs to start. */
export const Bootstrap = z.object({
  user: User,
  organization: Organization,
  channels: z.array(Channel),
  sidebarCategories: z.array(SidebarCategory),
  uncategorizedChannelIds: z.array(IdString),
  directMessages: z.array(DirectConversation),
  userGroupIds: z.array(z.uuid()).max(1000).default([]),
  managedUserGroupIds: z.array(z.uuid()).max(1000).default([]),
  filePolicy: FilePolicy,
  messagePolicy: MessagePolicy,
  integrationSettings: IntegrationSettings,
  teamUserSettings: TeamAndUserSettings,
});
export type Bootstrap = z.infer<typeof Bootstrap>;
