import {
  ImageWatermarkSettings,
  type ImageWatermarkSettingsUpdate,
  WatermarkLookupResult,
} from "../../contracts/console/watermark";
import { postBytes } from "../files";
import { get, patch, post } from "../request";

export const getAdminImageWatermarkSettings = () =>
  get(ImageWatermarkSettings, "/api/v1/admin/image-watermark");

export const updateAdminImageWatermarkSettings = (settings: ImageWatermarkSettingsUpdate) =>
  patch(ImageWatermarkSettings, "/api/v1/admin/image-watermark", settings);

/** Finds the deliveries of an image by the token that is readable on it. */
export const lookupAdminWatermarkToken = (token: string) =>
  post(WatermarkLookupResult, "/api/v1/admin/image-watermark/lookup/token", { token });

/** Finds the deliveries of an image by the mark hidden in it. */
export const lookupAdminWatermarkImage = (image: Blob) =>
  postBytes(WatermarkLookupResult, "/api/v1/admin/image-watermark/lookup/image", image, {
    query: { contentType: image.type },
  });
