/*
 * Draws the header button for the product menu and mounts the menu's list while it is open. The
 * list is loaded lazily, so Suspense stands around it and shows nothing until it arrives.
 */
import { Suspense } from "react";
import { useTranslate } from "../../language/useTranslate";
import { HeaderButton } from "../../ui/HeaderButton";
import { useMenuButton } from "../../ui/useMenuButton";
import { ProductMenuList } from "./feature";

export function ProductMenu() {
  const t = useTranslate();
  const { isOpen, buttonProps, menuProps } = useMenuButton();
  return (
    <>
      <HeaderButton
        {...buttonProps}
        icon="products"
        label={t("제품 메뉴")}
        aria-controls="product-switcher-menu"
      />
      {isOpen && (
        <Suspense>
          <ProductMenuList {...menuProps} />
        </Suspense>
      )}
    </>
  );
}
