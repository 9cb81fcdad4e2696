/*
 * Gathers the page-wide helpers into one part, which the care feature imports on demand. The
 * entries of `start` set up listeners, observers or store subscriptions, and those that need the
 * core take it as their argument. The arrows at the end of the list join helpers that know nothing
 * of the core to it: counts go through tellCount, results through core.speak, and what watch
 * reports of feedback.spoken goes to speak.
 */
import "../../ui/forced-colors.css";
import "./long-names.css";
import "./low-page.css";
import { getMessagePreviewText } from "../../conversation/markdown/plain-text";
import type { FeaturePart } from "../../core/feature";
import { isSeen } from "../../core/messages/in-view";
import { watch } from "../../core/watch";
import { formatAuthorLabel } from "../../lib/message-text";
import { tellCount } from "../../panels/search/search";
import { TooltipLayer } from "../../ui/TooltipLayer";
import { chooseLeftNames } from "./choose-left-names";
import { guardDoubledKeys } from "./doubled-keys";
import { guardHeldEnter } from "./held-enter";
import { holdRows } from "./hold-rows";
import { joinPastedLetters } from "./join-letters";
import { keepFailures } from "./keep-failures";
import { keepFieldInSight } from "./keep-field-in-sight";
import { keepListPlaces } from "./keep-list-places";
import { keepNumbers } from "./keep-numbers";
import { keepPage } from "./keep-page";
import { keepPastedFiles } from "./keep-pasted-files";
import { keepTyping } from "./keep-typing";
import { keepWriting } from "./keep-writing";
import { layerMenus } from "./layer-menus";
import { leadToNewEntries } from "./lead-to-new-entries";
import { startFollowingFocus } from "./lost-focus";
import { markLowPage } from "./mark-low-page";
import { NoConversation } from "./NoConversation";
import { Notices } from "./Notices";
import { openPictureTabs } from "./open-picture-tabs";
import { passEmptySteps } from "./pass-empty-steps";
import { readEntries } from "./read-entries";
import { showOpenTeam } from "./show-open-team";
import { guardStrayPresses } from "./stray-presses";
import { tellFound } from "./tell-found";
import { tellResults } from "./tell-results";
import { speak } from "./voice";

/**
 * Order matters in `start`, as capturing listeners on the window run in the order they were added.
 * Started as listed, guardHeldEnter hears a repeated Enter before guardDoubledKeys, and one that
 * it stops reaches neither that guard nor holdRows, which would let go of its held row on a
 * keydown.
 */
export const later: FeaturePart = {
  start: [
    guardStrayPresses,
    guardHeldEnter,
    guardDoubledKeys,
    openPictureTabs,
    passEmptySteps,
    chooseLeftNames,
    holdRows,
    keepListPlaces,
    markLowPage,
    keepFieldInSight,
    startFollowingFocus,
    layerMenus,
    leadToNewEntries,
    readEntries,
    keepNumbers,
    keepPage,
    keepTyping,
    keepFailures,
    keepPastedFiles,
    joinPastedLetters,
    keepWriting,
    showOpenTeam,
    (core) => tellFound((count, hasMore) => tellCount(core, count, hasMore)),
    (core) => tellResults((text) => core.speak(text)),
    (core) => watch(core, ({ feedback }) => feedback.spoken, speak),
  ],
  on: {
    // Of all others a toast tells.
    unreadMessageArrived(core, message) {
      if (!isSeen(core, message)) return;
      core.speak(`${formatAuthorLabel(message.author)}: ${getMessagePreviewText(message, core.t)}`);
    },
  },
  places: {
    conversationTop: NoConversation,
    // The place takes one component, so a fragment joins the two without another element around
    // them in the page.
    overlay: () => (
      <>
        <Notices />
        <TooltipLayer />
      </>
    ),
  },
};
