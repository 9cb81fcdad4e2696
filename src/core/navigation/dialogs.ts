import { type ComponentType, createElement } from "react";
import { createUuidV4 } from "../../lib/uuid";
import type { Core } from "../core";
import type { OpenDialog } from "./view";

/**
 * Opens a dialog over whatever is open, in place of an earlier opening of the same one: a second press in a row must
 * not open two. It closes itself through `useDialogClose`, or by its name: the component. It belongs to the conversation
 * that is open, and never outlives it.
 */
export function openDialog<Props extends object>(
  core: Core,
  Dialog: ComponentType<Props>,
  props: Props,
): void {
  open(core, Dialog, props, core.state.view.conversation?.id);
}

/** Opens a dialog that has nothing to do with the open conversation: whoever is busy there stays when that one goes. */
export function openTeamDialog<Props extends object>(
  core: Core,
  Dialog: ComponentType<Props>,
  props: Props,
): void {
  open(core, Dialog, props, undefined);
}

function open<Props extends object>(
  core: Core,
  Dialog: ComponentType<Props>,
  props: Props,
  conversationId: string | undefined,
): void {
  const element = createElement(Dialog, props);
  const opened: OpenDialog = { id: createUuidV4(), Dialog, element, conversationId };
  core.patch("view", ({ dialogs }) => ({
    menu: undefined,
    dialogs: [...dialogs.filter((one) => one.Dialog !== Dialog), opened],
  }));
}

export function isDialogOpen({ state }: Core, Dialog: unknown): boolean {
  return state.view.dialogs.some((open) => open.Dialog === Dialog);
}

export function closeDialog(core: Core, Dialog: unknown): void {
  core.patch("view", ({ dialogs }) =>
    dialogs.some((open) => open.Dialog === Dialog)
      ? { dialogs: dialogs.filter((open) => open.Dialog !== Dialog) }
      : {},
  );
}

/** Closes one opening of a dialog: another one of the same kind may have taken its place. */
export function closeDialogById(core: Core, id: string): void {
  core.patch("view", ({ dialogs }) => ({ dialogs: dialogs.filter((open) => open.id !== id) }));
}
