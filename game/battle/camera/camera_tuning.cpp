/*
 * Copies one row of FightCameraCfg over the current tuning, turning its whole numbers into
 * fractions. Places and times are treated differently: a place that the row leaves out keeps its
 * earlier value, while the times are all overwritten.
 */
#include "game/battle/camera/camera_tuning.h"

void CameraTuning::Take(const Velmark::Core::Model::FightCameraCfg& row) {
    // The row holds hundredths: 68 becomes 0.68, and -400 becomes -4.
    const auto whole = [](int hundredths) { return static_cast<float>(hundredths) * 0.01f; };
    const auto take = [whole](eng::Vec3& place, const auto& column) {
        // All three coordinates change together or not at all; a row cannot alter just one.
        if (column) place = {whole(column->A), whole(column->B), whole(column->C)};
    };
    take(featureCLeftOffset, row.CameraCLeftOffset);
    take(featureCRightOffset, row.CameraCRightOffset);
    take(featureCCenterOffset, row.CameraCCenterOffset);
    take(featureSlowLeftOffset, row.CameraCLeftSlowOffset);
    take(featureSlowRightOffset, row.CameraCRightSlowOffset);
    take(featureSlowCenterOffset, row.CameraCCenterSlowOffset);
    take(featureOneClosePosition, row.CameraCloseOffset);
    take(featureOneUpPosition, row.CameraUpOffset);
    take(featureOneFarPosition, row.CameraFarOffset);
    take(featureAllLeftPosition, row.CameraFeatureAllLeft);
    take(featureAllRightPosition, row.CameraFeatureAllRight);

    // There is no test for a missing value here, so a 0 in the row becomes a time of 0 seconds and
    // not the default.
    normalSpeed = whole(row.NormalSpeed);
    featureHurtSpeed = whole(row.HurtSpeed);
    featureSlowSpeed = whole(row.SlowSpeed);
    featureFaceCloseSpeed = whole(row.FaceCloseSpeed);
    featureFaceUpSpeed = whole(row.FaceUpSpeed);
    featureFaceFarSpeed = whole(row.FaceFarSpeed);
    featureBeforeMoveStayTime = whole(row.BeforeMoveStayTime);
    featureBeforeFaceSlowTime = whole(row.BeforeFaceSlowTime);
    featureFaceStayTime = whole(row.FaceStayTime);
}
