/*
 * Opens each kind of floating layer from a button, or straight from the address: with #confirm the
 * page starts with that dialog open. A single state names the open layer, so opening one replaces
 * the other, and all of them share one way to close. The dialogs are mounted only while they are
 * open and so begin afresh each time. Saving and confirming are made to fail, which brings the
 * error state before the eye.
 */
import { useRef, useState } from "react";
import { Button } from "../Button";
import { ConfirmDialog } from "../ConfirmDialog";
import { Dialog } from "../Dialog";
import { DialogButtons } from "../DialogButtons";
import { Icon } from "../Icon";
import { Menu } from "../Menu";
import { MenuDivider } from "../MenuDivider";
import { MenuHeading } from "../MenuHeading";
import { MenuItem } from "../MenuItem";
import { MenuList } from "../MenuList";
import { ModalDialog } from "../ModalDialog";
import { TextAreaField } from "../TextAreaField";
import { TextField } from "../TextField";
import { useAction } from "../useAction";
import { QuickListSample } from "./QuickListSample";
import { Sample, Section } from "./Sample";

type Layer = "dialog" | "busy" | "confirm" | "modal" | "list" | "menu";

/**
 * Gives undefined for an empty or foreign hash, so that nothing opens: "#menu" becomes "menu" and
 * is found, "#links" from the field samples is not.
 */
function readLayer(): Layer | undefined {
  // Must be kept in step with Layer by hand: a name missing here still compiles, but could no
  // longer be opened from the address.
  const layers: readonly Layer[] = ["dialog", "busy", "confirm", "modal", "list", "menu"];
  // Searching the typed list instead of casting the hash means that only real layer names get into
  // the state.
  return layers.find((layer) => layer === location.hash.slice(1));
}

export function LayerSamples() {
  // The function itself is handed over, so the hash is read when the component mounts and not at
  // each render. Later changes of the hash open nothing, and closing a layer leaves the hash as it
  // is.
  const [open, setOpen] = useState(readLayer);
  // Ties the menu to its button: Button gets it as ref, Menu as anchor.
  const trigger = useRef<HTMLButtonElement>(null);
  const close = () => setOpen(undefined);
  // The menu button toggles, since it stays on the page while its menu is open; the other buttons
  // only open. The promise behind ConfirmDialog rejects after 1,200 ms, so confirming leads to the
  // failure and never to a deletion. The busy dialog shows busy and an error together, and its
  // primary button closes it.
  return (
    <Section title="Layers">
      <Sample name="Dialog, ConfirmDialog, ModalDialog, option list">
        <div className="kit-line">
          <Button onClick={() => setOpen("dialog")}>Dialog</Button>
          <Button onClick={() => setOpen("busy")}>Busy dialog</Button>
          <Button onClick={() => setOpen("confirm")}>Confirm</Button>
          <Button onClick={() => setOpen("modal")}>Modal</Button>
          <Button onClick={() => setOpen("list")}>Option list</Button>
        </div>
      </Sample>
      <Sample name="Menu">
        <div className="kit-line">
          <Button
            ref={trigger}
            aria-haspopup="menu"
            aria-expanded={open === "menu"}
            onClick={() => setOpen(open === "menu" ? undefined : "menu")}
          >
            채널 메뉴
            <Icon name="chevron-down" size={14} />
          </Button>
          {open === "menu" && (
            <Menu anchor={trigger} align="start" label="채널 메뉴" onClose={close}>
              <MenuItems />
            </Menu>
          )}
        </div>
      </Sample>
      <Sample name="MenuList">
        <div className="kit-card">
          <MenuList label="채널 메뉴">
            <MenuItems />
          </MenuList>
        </div>
      </Sample>
      {open === "dialog" && <EditDialog onClose={close} />}
      {open === "busy" && (
        <Dialog
          busy
          eyebrow="구성원 추가"
          title="디자인 협업에 새로운 구성원 추가하기"
          onClose={close}
          error="일부 구성원을 추가하지 못했습니다. 다시 시도해 주세요."
          footer={
            <>
              <Button disabled>취소</Button>
              <Button kind="primary" onClick={close}>
                추가
              </Button>
            </>
          }
        >
          이름 또는 이메일을 두 글자 이상 입력하세요.
        </Dialog>
      )}
      {open === "confirm" && (
        <ConfirmDialog
          title="메시지 삭제"
          body="이 메시지를 삭제하면 대화에 참여한 모든 사람에게서 사라집니다. 되돌릴 수 없습니다."
          confirmLabel="삭제"
          danger
          onClose={close}
          onConfirm={() => new Promise((_, reject) => setTimeout(reject, 1_200))}
        />
      )}
      {open === "modal" && (
        <ModalDialog
          mark={<Icon name="organization" />}
          title="조직도"
          description="사람과 조직을 한눈에"
          onClose={close}
        >
          <TextField label="조직도 검색" value="" onChange={() => {}} />
        </ModalDialog>
      )}
      {open === "list" && <QuickListSample onClose={close} />}
    </Section>
  );
}

/**
 * Used twice, in the floating Menu and in the MenuList that always stands on the page, so that
 * both show the same entries. The fragment adds no element between the list and its items. None of
 * the items has an action.
 */
function MenuItems() {
  return (
    <>
      <MenuItem icon="info" label="채널 정보 보기" shortcut="Ctrl ." />
      <MenuItem icon="star" filled label="즐겨찾기 해제" />
      <MenuItem icon="pin" label="고정된 메시지" badge={12} />
      <MenuItem icon="settings" label="시스템 콘솔" detail="워크스페이스 관리" />
      <MenuDivider />
      <MenuHeading>활동 상태</MenuHeading>
      <MenuItem label="온라인" checked />
      <MenuItem label="자리 비움" checked={false} />
      <MenuDivider />
      <MenuItem icon="lock" label="비공개 채널로 전환" disabled />
      <MenuItem icon="back" label="채널 나가기" danger />
    </>
  );
}

function EditDialog({ onClose }: { onClose: () => void }) {
  // Lives only as long as the dialog: closing throws the edited text away, and the next opening
  // starts with this one again.
  const [text, setText] = useState("온콜 담당 · 배포 링크");
  // Rejects after 800 ms each time, without a reason, so the message is a fixed text that needs
  // nothing from the error. For those 800 ms the buttons can be seen busy.
  const save = useAction(
    () => new Promise((_, reject) => setTimeout(reject, 800)),
    () => "채널 정보를 저장하지 못했습니다.",
  );
  // Submitting drops the promise with void, as the outcome is shown through save.busy and
  // save.error. No path from saving leads to onClose; only cancelling or closing the dialog does.
  // The quiet button empties the text and leaves the dialog open.
  return (
    <Dialog
      eyebrow="디자인 협업"
      title="채널 헤더 편집"
      description="채널 이름 옆에 표시할 텍스트입니다."
      error={save.error}
      onClose={onClose}
      onSubmit={() => void save.run()}
      footer={
        <>
          <Button kind="quiet" className="dialog-start" onClick={() => setText("")}>
            지우기
          </Button>
          <DialogButtons busy={save.busy} busyLabel="저장 중…" onCancel={onClose}>
            저장
          </DialogButtons>
        </>
      }
    >
      <TextAreaField
        label="채널 헤더"
        labelHidden
        rows={3}
        maxLength={1024}
        counted
        autoFocus
        value={text}
        onChange={setText}
      />
    </Dialog>
  );
}
