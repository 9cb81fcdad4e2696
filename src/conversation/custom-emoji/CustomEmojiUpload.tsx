/*
 * Draws the form for a new emoji and reports each choice to its owner, which holds the name and
 * the picture and hands them back as props. A chosen file leads on to the name field, and
 * submitting only tells the owner to act on what it already has. The button stays disabled until
 * there is a picture and a name of more than spaces; the finer rules are checked by the owner,
 * whose message arrives as the error.
 */
import { maxEmojiNameLength } from "../../contracts/reactions";
import "./CustomEmojiUpload.css";
import { useTranslate } from "../../language/useTranslate";
import { isTouchScreen } from "../../lib/screen";
import { ActionButton } from "../../ui/ActionButton";
import { Callout } from "../../ui/Callout";
import { Field } from "../../ui/Field";
import { Icon } from "../../ui/Icon";
import { keepCaret } from "../../ui/keep-caret";
import { LocalImage } from "../../ui/LocalImage";
import { emojiFileTypes } from "./emoji-file";

interface CustomEmojiUploadProps {
  name: string;
  file: File | undefined;
  /**
   * Concerns the name that now stands in the field, not uploads in general.
   */
  isBusy: boolean;
  error: string | undefined;
  /**
   * Gets the name in lower case but with its spaces, so the owner has to trim it before use.
   */
  onName: (name: string) => void;
  onFile: (file: File) => void;
  onSubmit: () => void;
}

/** A picture and a name make a new emoji. */
export function CustomEmojiUpload({
  name,
  file,
  isBusy,
  error,
  onName,
  onFile,
  onSubmit,
}: CustomEmojiUploadProps) {
  const t = useTranslate();
  return (
    <form
      className="custom-emoji-upload"
      onSubmit={(event) => {
        // Otherwise the browser would submit the form itself and load the page anew.
        event.preventDefault();
        onSubmit();
      }}
    >
      <div>
        <h3 className="custom-emoji-upload-title">
          <span className="custom-emoji-upload-step">1</span>
          {t("새 이모지 등록")}
        </h3>
        <p className="custom-emoji-upload-hint">
          {t("정사각형 이미지를 사용하면 가장 깔끔하게 표시됩니다.")}
        </p>
      </div>
      <label className="custom-emoji-upload-file">
        <span className="custom-emoji-upload-picture">
          {file ? <LocalImage file={file} /> : <Icon name="smile" size={24} />}
        </span>
        <span className="custom-emoji-upload-file-name">{file?.name ?? t("이미지 선택")}</span>
        <small>{t("클릭해서 파일을 선택하세요")}</small>
        {/* It lies unseen over the whole label, so that a file can be dropped there. */}
        <input
          type="file"
          accept={emojiFileTypes}
          onChange={({ target }) => {
            // Read before the field is emptied below, because that clears its list of files; the
            // File itself stays usable. Nothing is picked when the list is empty, and the earlier
            // picture then stays.
            const picked = target.files?.[0];
            if (picked) onFile(picked);
            // On a touch screen the focus would bring up the on-screen keyboard, so it stays where
            // it is.
            if (picked && !isTouchScreen()) {
              // Its name comes next, in the place of the last one's.
              const nameField = target.form?.querySelector<HTMLInputElement>("input[type=text]");
              // Found by its type within the form, so the name field must remain the first text
              // input here.
              nameField?.focus();
              // With the old name selected, the first key typed replaces it.
              nameField?.select();
            }
            // The same file can be chosen again.
            target.value = "";
          }}
        />
      </label>
      <Field label={t("이모지 이름")}>
        {(control) => (
          <span className="custom-emoji-upload-name">
            <span aria-hidden="true">:</span>
            <input
              {...control}
              type="text"
              autoComplete="off"
              autoCapitalize="none"
              spellCheck={false}
              maxLength={maxEmojiNameLength}
              placeholder="party_parrot"
              value={name}
              onChange={({ target }) => {
                // Lower-casing can make the value differ from what was typed. React then writes it
                // into the field anew, which would move the caret to the end when a capital is
                // typed in the middle of a name.
                keepCaret(target);
                onName(target.value.toLowerCase());
              }}
            />
            <span aria-hidden="true">:</span>
          </span>
        )}
      </Field>
      <p className="custom-emoji-upload-hint">{t("PNG, JPEG, GIF, WebP · 최대 512 KB · 최대 512×512")}</p>
      {error && <Callout kind="danger">{error}</Callout>}
      <ActionButton
        type="submit"
        kind="primary"
        icon="plus"
        busy={isBusy}
        busyLabel={t("처리 중…")}
        disabled={name.trim() === "" || file === undefined}
      >
        {t("이모지 등록")}
      </ActionButton>
    </form>
  );
}
