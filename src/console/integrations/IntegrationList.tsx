import "./IntegrationList.css";
import type { ReactNode } from "react";
import { useTranslate } from "../../language/useTranslate";
import { Button } from "../../ui/Button";
import { LoadFailure } from "../../ui/LoadFailure";
import { Loading } from "../../ui/Loading";
import { MoreRows } from "../../ui/MoreRows";
import { Tag } from "../../ui/Tag";
import { ConsoleCard } from "../frame/ConsoleCard";
import type { Integrations } from "./useIntegrations";

interface IntegrationListProps {
  title: string;
  empty: string;
  integrations: Integrations;
  /** The ids of what is listed; nothing until it is loaded. */
  ids: readonly string[] | undefined;
  children: ReactNode;
}

/** The cards of all integrations of a kind. */
export function IntegrationList({ title, empty, integrations, ids, children }: IntegrationListProps) {
  const t = useTranslate();
  const { pages, failed, secretsOf } = integrations;
  // Nobody may miss the only copy because the list could not be had anew.
  const orphans = secretsOf(ids ?? [], true);
  const isComing = pages.loading && !ids;
  // The form above comes with the list: a card that stands there before would be pushed down the page.
  if (isComing && orphans.length === 0) return <Loading text={t("불러오는 중…")} />;
  return (
    <ConsoleCard title={title}>
      <LoadFailure of={pages}>{failed}</LoadFailure>
      {orphans.map((secret) => (
        <OneTimeSecret key={secret.text} {...secret} />
      ))}
      {isComing && <Loading text={t("불러오는 중…")} />}
      {ids?.length === 0 && <p>{empty}</p>}
      {children}
      <MoreRows of={pages} />
    </ConsoleCard>
  );
}

interface IntegrationCardProps {
  name: string;
  /** What it stands for in code: an address, a command. */
  code: string;
  /** States in a word each. */
  badges: readonly string[];
  description?: string;
  meta: string;
  secrets: readonly OneTimeSecretProps[];
  /** The person has just made it. */
  isNew?: boolean;
  /** Buttons, the destructive ones last. */
  footer: ReactNode;
  children?: ReactNode;
}

export function IntegrationCard({
  name,
  code,
  badges,
  description = "",
  meta,
  secrets,
  isNew = false,
  footer,
  children,
}: IntegrationCardProps) {
  return (
    <article ref={isNew ? bringIntoSight : undefined} className="integration-card" aria-label={name}>
      <header>
        <strong>{name}</strong>
        <code>{code}</code>
        {badges.map((badge) => (
          <Tag key={badge}>{badge}</Tag>
        ))}
      </header>
      {description && <p>{description}</p>}
      <p className="integration-card-meta">{meta}</p>
      {secrets.map((secret) => (
        <OneTimeSecret key={secret.text} {...secret} />
      ))}
      {children}
      <footer>{footer}</footer>
    </article>
  );
}

interface OneTimeSecretProps {
  note: string;
  text: string;
  onHide: () => void;
}

/** The list may be longer than the page. */
function bringIntoSight(part: HTMLElement | null): void {
  part?.scrollIntoView({ block: "nearest" });
}

/** A secret that nobody can fetch again: it is in sight, and does not go with the page unasked. */
function OneTimeSecret({ note, text, onHide }: OneTimeSecretProps) {
  const t = useTranslate();
  return (
    <div ref={bringIntoSight} className="one-time-secret" role="status" data-unsaved>
      <p>{note}</p>
      <code>{text}</code>
      <Button small onClick={onHide}>
        {t("확인했습니다")}
      </Button>
    </div>
  );
}
