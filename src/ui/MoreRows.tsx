import type { ComponentProps } from "react";
import { useTranslate } from "../language/useTranslate";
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
    <MoreButton
      {...button}
      loading={loading === "more"}
      failure={hasMoreFailed ? t("더 불러오지 못했습니다.") : undefined}
      onMore={loadMore}
    />
  );
}
