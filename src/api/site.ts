/*
 * Reads the site's public data and builds the addresses of its images, whose update time in the
 * query gives a changed image a new address.
 */
import { type Branding, Meta } from "../contracts/site";
import { get, url } from "./request";

/**
 * `no-store` makes the browser ask the server each time instead of using a kept answer.
 */
export const getMeta = () => get(Meta, "/api/v1/meta", { audience: "anybody", cache: "no-store" });

export const buildFaviconUrl = ({ faviconUpdatedAt }: Pick<Branding, "faviconUpdatedAt">) =>
  faviconUpdatedAt ? url`/api/v1/branding/favicon?v=${faviconUpdatedAt}` : "/pellora-mark.svg";

/**
 * Without an uploaded image there is no fallback, unlike the favicon: callers must handle null.
 */
export const buildBrandImageUrl = ({ brandImageUpdatedAt }: Pick<Branding, "brandImageUpdatedAt">) =>
  brandImageUpdatedAt ? url`/api/v1/branding/image?v=${brandImageUpdatedAt}` : null;
