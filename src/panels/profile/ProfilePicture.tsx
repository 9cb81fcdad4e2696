import "./ProfilePicture.css";
import { useRef } from "react";
import { createPortal } from "react-dom";
import { type Language, translate } from "../../language/translate";
import { appendAvatarSize } from "../../ui/avatars";
import { keepTabInside } from "../../ui/focus";
import { IconButton } from "../../ui/IconButton";
import { useDialogFocus } from "../../ui/useDialogFocus";
import { useKeyLayer } from "../../ui/useKeyLayer";

interface ProfilePictureProps {
  name: string;
  url: string;
  language: Language;
  onClose: () => void;
}

/** A person's picture over the whole page, in the size in which it was chosen. */
export function ProfilePicture({ name, url, language, onClose }: ProfilePictureProps) {
  const dialog = useRef<HTMLDivElement>(null);
  useKeyLayer(onClose, true);
  useDialogFocus(dialog);
  return createPortal(
    <div
      ref={dialog}
      className="profile-picture"
      role="dialog"
      aria-modal="true"
      aria-label={translate(language, "프로필 이미지 미리보기")}
      tabIndex={-1}
      onMouseDown={(event) => {
        if (event.target !== event.currentTarget) return;
        event.preventDefault();
        onClose();
      }}
      onKeyDown={(event) => keepTabInside(event.nativeEvent, event.currentTarget)}
    >
      <img src={appendAvatarSize(url, "original")} alt={`${name} ${translate(language, "프로필 이미지")}`} />
      <IconButton icon="close" label={translate(language, "닫기")} onClick={onClose} />
    </div>,
    document.body,
  );
}
