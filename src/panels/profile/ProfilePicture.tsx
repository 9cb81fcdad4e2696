/*
 * Lays an enlarged profile picture over the page as a modal dialog. It keeps no open state: the
 * close button, a press on the backdrop and the key layer all call onClose, and the owner then
 * unmounts it.
 */
import "./ProfilePicture.css";
import { useRef } from "react";
import { createPortal } from "react-dom";
import { useTranslate } from "../../language/useTranslate";
import { appendAvatarSize } from "../../ui/avatars";
import { IconButton } from "../../ui/IconButton";
import { keepTabInside } from "../../ui/keep-tab-inside";
import { useDialogFocus } from "../../ui/useDialogFocus";
import { useKeyLayer } from "../../ui/useKeyLayer";

interface ProfilePictureProps {
  name: string;
  url: string;
  onClose: () => void;
}

/** A person's picture over the whole page, in the size in which it was chosen. */
export function ProfilePicture({ name, url, onClose }: ProfilePictureProps) {
  const t = useTranslate();
  const dialog = useRef<HTMLDivElement>(null);
  useKeyLayer(onClose, true);
  useDialogFocus(dialog);
  // Rendered into the body, outside the card's own elements, so the card's layout cannot clip it.
  // React events still bubble to the components around it.
  return createPortal(
    <div
      ref={dialog}
      className="profile-picture"
      role="dialog"
      aria-modal="true"
      aria-label={t("프로필 이미지 미리보기")}
      tabIndex={-1}
      onMouseDown={(event) => {
        // Presses on the image or the button bubble up to here with another target and must not
        // close the picture.
        if (event.target !== event.currentTarget) return;
        // Keeps the press from moving the focus as the picture closes.
        event.preventDefault();
        onClose();
      }}
      onKeyDown={(event) => keepTabInside(event.nativeEvent, event.currentTarget)}
    >
      <img src={appendAvatarSize(url, "original")} alt={`${name} ${t("프로필 이미지")}`} />
      <IconButton icon="close" label={t("닫기")} onClick={onClose} />
    </div>,
    document.body,
  );
}
