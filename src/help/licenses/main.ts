import "../../ui/base.css";
import "./licenses.css";
import { initialLanguage } from "../../language/initial-language";
import { leadBack } from "../return-path";

// The page says everything in both languages; the one that the reader has chosen in the client shows.
const language = initialLanguage();
document.documentElement.lang = language;
if (language === "en") document.title = "Pellora licenses";
leadBack();
