import type { AdminUserGroup } from "../../../contracts/console/groups";

export type GroupNames = Pick<AdminUserGroup, "name" | "mentionName" | "description">;

/** What a group is called, without spaces around it. */
export const readNames = ({ name, mentionName, description }: GroupNames): GroupNames => ({
  name: name.trim(),
  mentionName,
  description: description.trim(),
});
