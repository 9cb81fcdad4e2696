import type { UserGroup } from "../../src/contracts/mentions";
import type { Company } from "../core/company";
import { ownState } from "../core/own-state";

export interface Group extends UserGroup {
  accountIds: Set<string>;
}

export const groupsIn = ownState((_: Company): Group[] => []);
