/*
 * Combines records from the neighbouring contracts into one schema, so an invalid nested record
 * fails the whole parse and not just its own part. Both lists of group ids become empty when they
 * are absent, so code that reads the parsed value needs no check for undefined.
 */
import * as z from "zod/mini";
import { Channel, DirectConversation } from "./conversations";
import { IdString, list } from "./fields";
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
  userGroupIds: z._default(list(z.uuid(), 0, 1000), []),
  managedUserGroupIds: z._default(list(z.uuid(), 0, 1000), []),
  filePolicy: FilePolicy,
  messagePolicy: MessagePolicy,
  integrationSettings: IntegrationSettings,
  teamUserSettings: TeamAndUserSettings,
});
export type Bootstrap = z.infer<typeof Bootstrap>;
