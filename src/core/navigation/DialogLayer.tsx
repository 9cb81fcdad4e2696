import { createContext, memo, type ReactElement, useCallback, useContext } from "react";
import { useCore, useSlice } from "../context";
import { closeDialogById } from "./dialogs";
import { FieldSuspense } from "./FieldSuspense";
import { returnToConversation } from "./navigate";
import { useRouteScreen } from "./route-screen";

const DialogClose = createContext<(() => void) | undefined>(undefined);

/** Closes the dialog that the component stands in, and no other. */
export function useDialogClose(): () => void {
  const close = useContext(DialogClose);
  if (close === undefined) throw new Error("Only a part of a dialog can close it");
  return close;
}

/** All open dialogs, the one that an address names below the others. */
export function DialogLayer() {
  const dialogs = useSlice(({ view }) => view.dialogs);
  return (
    <>
      <RouteDialog />
      {dialogs.map(({ id, element }) => (
        <OpenDialog key={id} id={id} element={element} />
      ))}
    </>
  );
}

function RouteDialog() {
  const core = useCore();
  const screen = useRouteScreen();
  const close = useCallback(() => returnToConversation(core), [core]);
  if (screen?.place !== "dialog") return null;
  return (
    <DialogClose value={close}>
      <FieldSuspense onGiveUp={close}>
        <screen.Screen />
      </FieldSuspense>
    </DialogClose>
  );
}

/** Each waits by itself: a dialog whose code is on its way must not hide one that is open. */
const OpenDialog = memo(function OpenDialog({ id, element }: { id: string; element: ReactElement }) {
  const core = useCore();
  const close = useCallback(() => closeDialogById(core, id), [core, id]);
  return (
    <DialogClose value={close}>
      <FieldSuspense onGiveUp={close}>{element}</FieldSuspense>
    </DialogClose>
  );
});
