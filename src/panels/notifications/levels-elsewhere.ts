import * as z from "zod/mini";
import type { Bootstrap } from "../../contracts/bootstrap";
import type { NotificationLevel } from "../../contracts/conversations";
import type { Message } from "../../contracts/messages";
import type { Core } from "../../core/core";
import { watch } from "../../core/watch";
import { parseJson } from "../../lib/parse-json";
import { readStorageItem, writeStorageItem } from "../../lib/storage";

const Levels = z.record(z.string(), z.enum(["mentions", "none"]));

const buildKey = (core: Core, organizationId: string) =>
  `pellora-channel-levels:${core.accountKey}:${organizationId}`;

/** The channels of which the person does not want to hear everything. */
function describeLevels(channels: Bootstrap["channels"]): string {
  const levels = channels.flatMap(({ id, muted, notificationLevel }) => {
    const level = muted ? "none" : notificationLevel;
    return level === "all" ? [] : [[id, level]];
  });
  return JSON.stringify(Object.fromEntries(levels));
}

/** Keeps how much the person wants to hear of this team's channels, for when another of their teams is open. */
export function startKeepingLevels(core: Core): () => void {
  let kept: string | undefined;
  const keep = (channels: Bootstrap["channels"]) => {
    const levels = describeLevels(channels);
    if (levels !== kept) writeStorageItem("persistent", buildKey(core, core.organizationId), levels);
    kept = levels;
  };
  keep(core.state.team.bootstrap.channels);
  return watch(core, ({ team }) => team.bootstrap.channels, keep);
}

/** How much the person wants to hear of a channel in another team: all of it, unless this browser knows better. */
export function readLevelElsewhere(core: Core, { organizationId, channelId }: Message): NotificationLevel {
  const stored = readStorageItem("persistent", buildKey(core, organizationId));
  return Levels.safeParse(parseJson(stored)).data?.[channelId] ?? "all";
}
