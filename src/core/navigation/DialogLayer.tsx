import { createContext, memo, type ReactElement, type ReactNode, useCallback, useContext } from "react";
import { Apart } from "../Apart";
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
      <DialogPlace close={close}>
        <screen.Screen />
      </DialogPlace>
    </DialogClose>
  );
}

/** Each waits by itself: a dialog whose code is on its way must not hide one that is open. */
const OpenDialog = memo(function OpenDialog({ id, element }: { id: string; element: ReactElement }) {
  const core = useCore();
  const close = useCallback(() => closeDialogById(core, id), [core, id]);
  return (
    <DialogClose value={close}>
      <DialogPlace close={close}>{element}</DialogPlace>
    </DialogClose>
  );
});

function DialogPlace({ close, children }: { close: () => void; children: ReactNode }) {
  const core = useCore();
  const giveUp = () => {
    close();
    core.notify({ text: core.t("이 화면을 표시하지 못했습니다. 다시 열어 보세요.") });
  };
  return (
    <Apart onFail={giveUp}>
      <FieldSuspense onGiveUp={close}>{children}</FieldSuspense>
    </Apart>
  );
}
