import * as elements from './elements';
import * as forms from './forms';
import * as records from './records';

/** The library's helpers for elements, records and forms. It keeps no state. */
export class ClassBase {
  readonly GetHtmlHead = elements.GetHtmlHead;
  readonly LoadCssFile = elements.LoadCssFile;
  readonly LoadScriptFile = elements.LoadScriptFile;
  readonly BindEvent = elements.BindEvent;
  readonly RemoveEvent = elements.RemoveEvent;
  readonly CancelEventUp = elements.CancelEventUp;
  readonly GetAttribute = elements.GetAttribute;
  readonly SetAttribute = elements.SetAttribute;
  readonly RemoveAttribute = elements.RemoveAttribute;
  readonly GetElementTop = elements.GetElementTop;
  readonly GetElementLeft = elements.GetElementLeft;
  readonly GetElementStyle = elements.GetElementStyle;
  readonly GetFileSize = elements.GetFileSize;
  readonly LoadInstances = elements.LoadInstances;

  readonly LoadConfig = records.LoadConfig;
  readonly Clone = records.Clone;
  readonly Serialize = records.Serialize;
  readonly Deserialize = records.Deserialize;
  readonly ReplaceAll = records.ReplaceAll;

  readonly GetDto = forms.GetDto;
  readonly SetDto = forms.SetDto;
  readonly GetForm = forms.GetForm;
  readonly SetForm = forms.SetForm;
}
