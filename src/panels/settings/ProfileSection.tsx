/*
 * Renders the profile page, which saves in two ways. Name, job title and phone go into the shared
 * form through `change`, while a picture is uploaded or deleted at once and the record that comes
 * back is handed to `takeSaved`. Both picture actions run through one useAction and so share a
 * busy state and an error. The head previews the form as it is being edited, and the email is only
 * displayed.
 */
import { maxDisplayNameLength } from "../../contracts/people";
import "./ProfileSection.css";
import { deleteMyAvatar, uploadMyAvatar } from "../../api/account";
import { type Me, maxJobTitleLength, maxPhoneLength } from "../../contracts/account";
import type { KnownText } from "../../language/texts";
import { translateMessage } from "../../language/translate";
import { useLanguage, useTranslate } from "../../language/useTranslate";
import { speaksToPeople } from "../../lib/speaks-to-people";
import { ActionButton } from "../../ui/ActionButton";
import { Button } from "../../ui/Button";
import { Callout } from "../../ui/Callout";
import { FileChooser } from "../../ui/FileChooser";
import { PersonAvatar } from "../../ui/PersonAvatar";
import { imageTypes } from "../../ui/square-image";
import { TextField } from "../../ui/TextField";
import { useAction } from "../../ui/useAction";
import { prepareAvatarImages } from "./avatar-images";
import { SettingsPage } from "./SettingsPage";
import { useSettingsFields } from "./settings-fields";

/** How the person appears to the others. */
export function ProfileSection() {
  const t = useTranslate();
  const language = useLanguage();
  const { user, form, change, takeSaved } = useSettingsFields();
  // Each edit below passes on a whole profile, copied from this one with a single field replaced,
  // so that editing the title keeps the phone number.
  const { displayName, profile } = form;
  // The request is handed in as a function, so one action serves both upload and deletion.
  // `takeSaved` runs only once the request has succeeded. An error meant for people is translated
  // and shown as it is; anything else becomes the general text.
  const picture = useAction(
    async (save: () => Promise<Me>) => takeSaved(await save()),
    (error) =>
      speaksToPeople(error)
        ? translateMessage(language, error.message)
        : t("프로필 사진을 변경하지 못했습니다."),
  );
  // The images are prepared inside the action, so a file that is refused shows in the same place
  // as a failed upload, and the button stays busy through both steps. Nothing is sent unless all
  // sizes could be made.
  const changePicture = (file: File) =>
    picture.run(async () => uploadMyAvatar(await prepareAvatarImages(file)));
  const remove = () =>
    picture.run(() =>
      deleteMyAvatar().catch(() => {
        // Replaces whatever the request failed with by a text about the deletion. `satisfies` lets
        // the compiler check that the text is one that can be translated.
        throw new Error("프로필 사진을 삭제하지 못했습니다." satisfies KnownText);
      }),
    );

  // While the name is empty, the avatar gets "?" and the line beside it falls back to the user's
  // name; an empty title falls back to the email. The delete button appears only when there is a
  // picture.
  return (
    <SettingsPage title={t("프로필")} description={t("다른 구성원에게 표시되는 정보입니다.")}>
      <div className="profile-section-head">
        <PersonAvatar
          person={{ ...user, displayName: displayName || "?", avatarUrl: profile.avatarUrl }}
          presence={profile.availability}
          size="large"
        />
        <div className="profile-section-names">
          <strong>{displayName || user.displayName}</strong>
          <span>{profile.title || user.email}</span>
          <div className="profile-section-actions">
            <FileChooser
              label={t("프로필 사진 선택")}
              accept={imageTypes.join()}
              onChoose={([file]) => file && void changePicture(file)}
            >
              {(open) => (
                <ActionButton small busy={picture.busy} busyLabel={t("처리 중…")} onClick={open}>
                  {t("사진 변경")}
                </ActionButton>
              )}
            </FileChooser>
            {profile.avatarUrl && (
              <Button small kind="quiet" disabled={picture.busy} onClick={() => void remove()}>
                {t("삭제")}
              </Button>
            )}
          </div>
        </div>
      </div>
      {picture.error && <Callout kind="danger">{picture.error}</Callout>}
      <TextField
        label={t("표시 이름")}
        maxLength={maxDisplayNameLength}
        autoComplete="name"
        value={displayName}
        onChange={(text) => change({ displayName: text })}
      />
      <TextField
        label={t("직책")}
        placeholder={t("예: 플랫폼 엔지니어")}
        maxLength={maxJobTitleLength}
        autoComplete="organization-title"
        value={profile.title}
        onChange={(title) => change({ profile: { ...profile, title } })}
      />
      <TextField
        label={t("전화번호")}
        placeholder={t("예: 010-1234-5678")}
        type="tel"
        maxLength={maxPhoneLength}
        autoComplete="tel"
        value={profile.phone}
        onChange={(phone) => change({ profile: { ...profile, phone } })}
      />
      <TextField
        label={t("이메일")}
        help={t("이메일은 사내 LDAP/SSO 계정에서 관리됩니다.")}
        type="email"
        readOnly
        disabled
        value={user.email}
        onChange={() => {}}
      />
    </SettingsPage>
  );
}
