import { useState } from "react";
import * as z from "zod/mini";
import { parseJson } from "../../lib/parse-json";
import { readStorageItem, writeStorageItem } from "../../lib/storage";

const GroupIds = z.array(z.string());

function readGroupIds(key: string): string[] {
  return GroupIds.safeParse(parseJson(readStorageItem("persistent", key))).data ?? [];
}

/** The channel groups that the person has folded in this browser, and the way to fold or unfold one. */
export function useCollapsedGroups(accountId: string, organizationId: string) {
  const key = `pellora-sidebar-collapsed:${accountId}:${organizationId}`;
  const [collapsed, setCollapsed] = useState(() => ({ key, ids: readGroupIds(key) }));
  if (collapsed.key !== key) setCollapsed({ key, ids: readGroupIds(key) });

  const toggle = (groupId: string) => {
    const rest = collapsed.ids.filter((id) => id !== groupId);
    const ids = rest.length === collapsed.ids.length ? [...rest, groupId] : rest;
    setCollapsed({ key, ids });
    writeStorageItem("persistent", key, JSON.stringify(ids));
  };
  return [collapsed.ids, toggle] as const;
}
