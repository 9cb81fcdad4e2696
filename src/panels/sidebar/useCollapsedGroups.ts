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
    const isFolded = collapsed.includes(groupId);
    const change = (ids: string[]) => {
      const others = ids.filter((id) => id !== groupId);
      return isFolded ? others : [...others, groupId];
    };
    setCollapsed(change);
    // Another tab may have folded others meanwhile.
    writeStorageItem("persistent", key, JSON.stringify(change(readGroupIds(key))));
  };
  return [collapsed, toggle] as const;
}
