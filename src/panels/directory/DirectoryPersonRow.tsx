/*
 * Draws one person as a list item: name, position and role, units, and at most one action. Whether
 * onEdit is given decides both the action and whether the origin of the data is told, which
 * describeSource puts into words.
 */
import "./DirectoryPersonRow.css";
import { memo } from "react";
import type { DirectoryPerson } from "../../contracts/directory";
import type { Language, Translate } from "../../language/translate";
import { useLanguage, useTranslate } from "../../language/useTranslate";
import { localeOf } from "../../lib/locale";
import { Button } from "../../ui/Button";
import { IconButton } from "../../ui/IconButton";
import { PersonAvatar } from "../../ui/PersonAvatar";
import { Tag } from "../../ui/Tag";
import type { ListedPerson } from "./directory-index";

interface DirectoryPersonRowProps {
  listed: ListedPerson;
  isOwn: boolean;
  /**
   * Takes the userId, while onEdit takes the whole person, as the editor starts from all its
   * values.
   */
  onMessage: (userId: string) => void;
  /** Edits where the person stands; absent for whoever only looks. */
  onEdit: ((person: DirectoryPerson) => void) | undefined;
}

/** Who somebody is, where they work, and the way to write to them. */
export const DirectoryPersonRow = memo(function DirectoryPersonRow({
  listed,
  isOwn,
  onMessage,
  onEdit,
}: DirectoryPersonRowProps) {
  // With onEdit every row gets the pencil, one's own included. Without it others get the message
  // button and one's own row gets none.
  const t = useTranslate();
  const language = useLanguage();
  const { person, unitPath, secondaryPaths } = listed;
  // Position and role may be empty strings, which are dropped before joining: "책임" and "팀장" give
  // "책임 · 팀장", "책임" alone stands without the dot, and two empty ones give the fallback text.
  const { userId, displayName, position, role } = person;
  return (
    <li className="directory-person">
      <PersonAvatar person={{ id: userId, displayName }} />
      <div className="directory-person-who">
        <p className="directory-person-first">
          <strong className="directory-person-name">{displayName}</strong>
          {isOwn && <Tag kind="accent">{t("나")}</Tag>}
        </p>
        <p className="directory-person-detail">
          {[position, role].filter(Boolean).join(" · ") || t("직급·직책 미지정")}
        </p>
      </div>
      <div className="directory-person-place">
        <p className="directory-person-unit">{unitPath || t("소속 미지정")}</p>
        {secondaryPaths.length > 0 && (
          <p className="directory-person-detail">
            {t("겸직")} · {secondaryPaths.join(", ")}
          </p>
        )}
        {onEdit && (
          <p className="directory-person-detail directory-person-source">
            {describeSource(person, t, language)}
          </p>
        )}
      </div>
      {onEdit ? (
        <IconButton
          icon="pencil"
          label={t(`${displayName} 소속 편집`, `Edit ${displayName}’s placement`)}
          onClick={() => onEdit(person)}
        />
      ) : (
        !isOwn && (
          <Button
            kind="quiet"
            small
            icon="message"
            aria-label={t(`${displayName}에게 메시지`, `Message ${displayName}`)}
            onClick={() => onMessage(userId)}
          >
            {t("메시지", "Message")}
          </Button>
        )
      )}
    </li>
  );
});

/**
 * Names the source and, where there is one, the time of the last synchronisation.
 */
function describeSource({ source, syncedAt }: DirectoryPerson, t: Translate, language: Language): string {
  const name = t(source === "directory" ? "LDAP 연동" : "직접 관리");
  // Needed before the date is made: new Date(null) would be the start of 1970, not an invalid
  // date.
  if (syncedAt === null) return name;
  // Written in the locale of the chosen language, but in the time zone of the viewer's device. The
  // spaces inside it become non-breaking below, so a line can break around the dot but not within
  // the moment.
  const time = new Date(syncedAt).toLocaleString(localeOf(language));
  const moment = t(`최근 연동 ${time}`, `last synced ${time}`);
  // The moment stands together, below the name where it has no room beside it.
  return `${name} · ${moment.replaceAll(" ", "\u00a0")}`;
}
