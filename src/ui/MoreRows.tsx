import type { ComponentProps } from "react";
import { useTranslate } from "../language/useTranslate";
import { Callout } from "./Callout";
import { MoreButton } from "./MoreButton";
import type { List } from "./useListLoader";

interface MoreRowsProps extends Pick<ComponentProps<typeof MoreButton>, "label" | "busyLabel"> {
  of: Pick<List<unknown>, "nextCursor" | "loading" | "hasMoreFailed" | "loadMore">;
}

/** Stands after a list in pages as long as there is another one, and says there when that could not be had. */
export function MoreRows({ of: { nextCursor, loading, hasMoreFailed, loadMore }, ...button }: MoreRowsProps) {
  const t = useTranslate();
  if (nextCursor === undefined) return null;
  return (
    <>
      <MoreButton {...button} loading={loading === "more"} onMore={loadMore} />
      {hasMoreFailed && <Callout kind="danger">{t("더 불러오지 못했습니다. 다시 시도해 주세요.")}</Callout>}
    </>
  );
}
