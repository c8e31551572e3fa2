// Fills the log with many lines for the log viewer to show.
#include "engine/base/log.h"
#include "engine/base/text.h"
#include "engine/drawing/label.h"
#include "engine/objects/class_table.h"
#include "engine/objects/scene.h"
#include "scene/log/log_viewer_overlay.h"

// Update writes 30 lines a frame, ten of each kind, until the total is reached: 1000 of each kind
// take 100 frames and make 3000 lines.
class LogOverlayDemo : public Component {
public:
    int totalEntries = 1000; // of each kind of message
    Ref<GameObject> caption; // visible while the viewer is hidden

    void Start() override {
        overlay = FindComponent<LogViewerOverlay>();
        Log::Information("The log viewer shows what the game writes.");
        Log::Information("This is a message,");
        Log::Warning("this a warning,");
        Log::Error("and this an error.");
    }

    void Update() override {
        // If no viewer was found at Start, the caption stays hidden too.
        caption->SetActive(overlay && !overlay->IsVisible());
        constexpr int EachFrame = 10;
        // The counter outlives the frame, so the numbers go on where the last frame stopped. A
        // total of 25 is met exactly, with 10, 10 and 5.
        for (int i = 0; i < EachFrame && written < totalEntries; ++i, ++written) {
            Log::Information("Message " + ToText(written));
            Log::Error("Error " + ToText(written));
            Log::Warning("Warning " + ToText(written));
        }
    }

private:
    Ref<LogViewerOverlay> overlay;
    int written = 0;
};

COMPONENT(LogOverlayDemo)
    .field("totalEntries", &LogOverlayDemo::totalEntries)
    .field("caption", &LogOverlayDemo::caption);
