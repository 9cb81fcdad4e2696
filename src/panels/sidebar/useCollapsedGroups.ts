import { useState } from "react";
import * as z from "zod/mini";
import { useCore } from "../../core/context";
import { parseJson } from "../../lib/parse-json";
import { readStorageItem, writeStorageItem } from "../../lib/storage";

const GroupIds = z.array(z.string());

function readGroupIds(key: string): string[] {
  return GroupIds.safeParse(parseJson(readStorageItem("persistent", key))).data ?? [];
}

/** The channel groups that the person has folded in this browser, and the way to fold or unfold one. */
export function useCollapsedGroups() {
  const { accountKey, organizationId } = useCore();
  const key = `pellora-sidebar-collapsed:${accountKey}:${organizationId}`;
  const [collapsed, setCollapsed] = useState(() => readGroupIds(key));

  const toggle = (groupId: string) => {
    const rest = collapsed.filter((id) => id !== groupId);
    const ids = rest.length === collapsed.length ? [...rest, groupId] : rest;
    setCollapsed(ids);
    writeStorageItem("persistent", key, JSON.stringify(ids));
  };
  return [collapsed, toggle] as const;
}
