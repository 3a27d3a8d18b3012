// Windows that are opened by their key alone; all others come with the features that open them.
import '#ui/dialogs/TopLayerView';
