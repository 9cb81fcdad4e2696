import "./SystemConsolePageFrame.css";
import type { ReactNode } from "react";
import { useTranslate } from "../../language/useTranslate";
import type { ConsoleSection } from "../../lib/routes";
import { Callout } from "../../ui/Callout";
import { IconButton } from "../../ui/IconButton";
import { findSectionNames, type SectionNames } from "./menu";
import type { ConsoleAction } from "./useConsoleAction";

interface SystemConsolePageFrameProps {
  /** Names of its own has a page that no section leads to. */
  section: ConsoleSection | SectionNames;
  description: string;
  /** Buttons beside the title. */
  headerEnd?: ReactNode;
  /** Tables and lists take the whole width, settings one column. */
  wide?: boolean;
  /** The page's changes. Why the latest has failed stays in sight, for what was pressed may stand far down the page. */
  action?: Pick<ConsoleAction, "error" | "dismiss">;
  /** What stays in sight below the page. */
  footer?: ReactNode;
  children: ReactNode;
}

/** What every page of the console has: where it stands, its title, what it is for, and the page that scrolls. */
export function SystemConsolePageFrame({
  section,
  description,
  headerEnd,
  wide = false,
  action,
  footer,
  children,
}: SystemConsolePageFrameProps) {
  const t = useTranslate();
  const { group, title } = typeof section === "string" ? findSectionNames(section) : section;
  return (
    <section className={wide ? "console-page wide" : "console-page"} aria-label={t(title)}>
      <div className="console-page-scroll">
        <p className="console-breadcrumb">
          {t(group)} / {t(title)}
        </p>
        <header className="console-page-header">
          <div>
            <h1>{t(title)}</h1>
            <p>{description}</p>
          </div>
          {headerEnd}
        </header>
        {action?.error && (
          <Callout
            kind="danger"
            className="console-page-error"
            action={<IconButton icon="close" label={t("닫기")} onClick={action.dismiss} />}
          >
            {action.error}
          </Callout>
        )}
        <div className="console-page-body">{children}</div>
      </div>
      {footer}
    </section>
  );
}
