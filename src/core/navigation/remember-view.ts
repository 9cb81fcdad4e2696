/*
 * Copies the selected channel, the info panel's state and the assistant's state to this browser's
 * storage under the user's id as they change, until the returned function ends all the watches.
 */
import type { Core } from "../core";
import { findChannel } from "../team/team";
import { watch } from "../watch";
import { writeAssistantPanelState, writeInfoPanelState, writeLastChannel } from "./stored-view";

/** Remembers in this browser what the person has open. */
export function startRememberingView(core: Core): () => void {
  // An id that matches no channel of the team writes nothing, so the channel stored before it
  // stays.
  const rememberChannel = () => {
    const { team, view } = core.state;
    const channel = findChannel(team.bootstrap, view.selectedChannelId);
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
