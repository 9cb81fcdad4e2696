/*
 * Hands the selected channel and the states of the info and assistant panels to their writers
 * through three watches, under the person's id. The channel is also written once at the start. The
 * returned function ends the watches.
 */
import type { Core } from "../core/core";
import { watch } from "../core/watch";
import { findChannel } from "../state/team";
import { writeAssistantPanelState, writeInfoPanelState, writeLastChannel } from "./view";

/** Remembers in this browser what the person has open. */
export function startRememberingView(core: Core): () => void {
  const rememberChannel = () => {
    const { team, view } = core.state;
    const channel = findChannel(team.bootstrap, view.selectedChannelId);
    // An id that the team's data does not hold leaves the last channel as stored.
    if (channel !== undefined) writeLastChannel(core.userId, channel.id);
  };
  rememberChannel();
  const stops = [
    watch(core, ({ view }) => view.selectedChannelId, rememberChannel),
    watch(
      core,
      ({ overlays }) => overlays.info,
      (info) => writeInfoPanelState(core.userId, info),
    ),
    watch(
      core,
      ({ assistant }) => assistant,
      (panel) => writeAssistantPanelState(core.userId, panel),
    ),
  ];
  return () => {
    for (const stop of stops) stop();
  };
}
