import "./IntegrationList.css";
import type { ReactNode } from "react";
import { useTranslate } from "../../language/useTranslate";
import { Button } from "../../ui/Button";
import { LoadFailure } from "../../ui/LoadFailure";
import { Loading } from "../../ui/Loading";
import { MoreButton } from "../../ui/MoreButton";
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
  const { pages, failed, secretOwnerId, secretOf } = integrations;
  // Nobody may miss the only copy because the list could not be had anew.
  const orphan = ids?.includes(secretOwnerId ?? "") ? undefined : secretOf(secretOwnerId);
  const isComing = pages.loading && !ids;
  // The form above comes with the list: a card that stands there before would be pushed down the page.
  if (isComing && !orphan) return <Loading text={t("불러오는 중…")} />;
  return (
    <ConsoleCard title={title}>
      <LoadFailure of={pages}>{failed}</LoadFailure>
      {orphan && <OneTimeSecret {...orphan} />}
      {isComing && <Loading text={t("불러오는 중…")} />}
      {ids?.length === 0 && <p>{empty}</p>}
      {children}
      {pages.nextCursor && <MoreButton loading={pages.loading === "more"} onMore={pages.loadMore} />}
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
  secret: OneTimeSecretProps | undefined;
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
  secret,
  footer,
  children,
}: IntegrationCardProps) {
  return (
    <article className="integration-card" aria-label={name}>
      <header>
        <strong>{name}</strong>
        <code>{code}</code>
        {badges.map((badge) => (
          <Tag key={badge}>{badge}</Tag>
        ))}
      </header>
      {description && <p>{description}</p>}
      <p className="integration-card-meta">{meta}</p>
      {secret && <OneTimeSecret {...secret} />}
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

/** A secret that nobody can fetch again. */
function OneTimeSecret({ note, text, onHide }: OneTimeSecretProps) {
  const t = useTranslate();
  return (
    <div className="one-time-secret" role="status">
      <p>{note}</p>
      <code>{text}</code>
      <Button small onClick={onHide}>
        {t("확인했습니다")}
      </Button>
    </div>
  );
}
