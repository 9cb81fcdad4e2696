/*
 * Changes the site's branding, with the favicon and the image each uploaded or deleted by a
 * request of its own. All of them answer with the `Branding` contract, so the caller can take over
 * the result whichever part it changed.
 */
import type { BrandingUpdate } from "../../contracts/console/branding";
import { Branding } from "../../contracts/site";
import { del, encodeImage, patch, post } from "../request";

export const updateAdminBranding = (branding: BrandingUpdate) =>
  patch(Branding, "/api/v1/admin/branding", branding);

/**
 * The encoding finishes before the request begins, so an image that cannot be encoded rejects the
 * promise and nothing is sent.
 */
export const uploadAdminBrandingFavicon = async (image: Blob) =>
  post(Branding, "/api/v1/admin/branding/favicon", await encodeImage(image));

export const deleteAdminBrandingFavicon = () => del(Branding, "/api/v1/admin/branding/favicon");

export const uploadAdminBrandingImage = async (image: Blob) =>
  post(Branding, "/api/v1/admin/branding/image", await encodeImage(image));

export const deleteAdminBrandingImage = () => del(Branding, "/api/v1/admin/branding/image");
