/*
 * Shows the guide to the day's view in a large dialog, built wholly from helpSections. One pass
 * over the sections makes the contents and a second makes the bodies, and the two meet through ids
 * built the same way. Within a body the parts come in a fixed order: lead, cards, limits, lists,
 * warning, notes; those that a section lacks are skipped. Texts are pairs, spread into the
 * translate function as its two arguments.
 */
import "./TodayHelp.css";
import { useId } from "react";
import { useTranslate } from "../../../language/useTranslate";
import { Callout } from "../../../ui/Callout";
import { Dialog } from "../../../ui/Dialog";
import { Icon } from "../../../ui/Icon";
import { Tag } from "../../../ui/Tag";
import { ContentsNav } from "../../guide/ContentsNav";
import { helpSections } from "./help-content";

/** What the parts of the day's view do, and what they read for it. */
export function TodayHelp({ onClose }: { onClose: () => void }) {
  const t = useTranslate();
  // Put before each section's id in both passes, so that the ids stay unique on the page. Changing
  // the pattern in one place alone would leave the contents pointing at nothing.
  const id = useId();
  // The second half of a text serves as the React key in the lists below, so it has to differ
  // among siblings.
  return (
    <Dialog
      size="large"
      eyebrow="Pellora AI"
      title={t("오늘 기능 사용 안내")}
      description={t(
        "개인 업무 확인함, 캘린더, 회의 준비, 데일리 리캡이 어떻게 다른지 알려 드립니다.",
        "How the personal work inbox, the calendar, meeting preparation and the daily recap differ.",
      )}
      onClose={onClose}
    >
      <div className="today-help">
        <ContentsNav
          label={t("오늘 기능 안내 목차", "Today guide contents")}
          entries={helpSections.map((section) => ({ ...section, id: `${id}-${section.id}` }))}
        />
        {helpSections.map((section, index) => (
          <section key={section.id} id={`${id}-${section.id}`}>
            <h3>
              <span className="today-help-number">{index + 1}</span>
              {t(...section.title)}
            </h3>
            <p>{t(...section.lead)}</p>
            {section.cards && (
              <ul className="today-help-cards">
                {section.cards.map(({ icon, name, purpose, tag }) => (
                  <li key={name[1]}>
                    <Icon name={icon} />
                    <strong>{t(...name)}</strong>
                    <p>{t(...purpose)}</p>
                    <Tag>{t(...tag)}</Tag>
                  </li>
                ))}
              </ul>
            )}
            {section.limits && (
              <dl className="today-help-limits">
                {section.limits.map(({ value, label }) => (
                  <div key={label[1]}>
                    <dt>{t(...label)}</dt>
                    <dd>{t(...value)}</dd>
                  </div>
                ))}
              </dl>
            )}
            {section.lists?.map(({ title, items, isOrder }) => {
              // Picked per list; without isOrder it becomes a bulleted one. The capital letter
              // makes JSX take it as a variable and not as a tag name.
              const List = isOrder ? "ol" : "ul";
              return (
                <div key={title[1]}>
                  <h4>{t(...title)}</h4>
                  <List className="today-help-list">
                    {items.map((item) => (
                      <li key={item[1]}>{t(...item)}</li>
                    ))}
                  </List>
                </div>
              );
            })}
            {section.warning && <Callout kind="warning">{t(...section.warning)}</Callout>}
            {section.notes?.map((note) => (
              <p key={note[1]} className="today-help-note">
                {t(...note)}
              </p>
            ))}
          </section>
        ))}
      </div>
    </Dialog>
  );
}
