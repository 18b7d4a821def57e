#pragma once
#include "base/looks/Mesh.h"

#include <QQmlEngine>
#include <QQmlListProperty>

// One body of a Sculpture, or several equal ones in a row.
class Solid : public QObject {
    Q_OBJECT
    QML_ANONYMOUS
    Q_PROPERTY(QVector3D position MEMBER m_Position)
    Q_PROPERTY(QVector3D rotation MEMBER m_Rotation)  // Euler angles in degrees
    Q_PROPERTY(QVector3D scale MEMBER m_Scale)
    Q_PROPERTY(QColor color MEMBER m_Color)
    Q_PROPERTY(int copies MEMBER m_Copies)
    Q_PROPERTY(QVector3D step MEMBER m_Step)  // from each copy to the next
    Q_PROPERTY(QVector3D turn MEMBER m_Turn)  // Euler angles around the parent's origin, from each copy to the next
public:
    void AddTo(Mesh& mesh) const;

protected:
    virtual void Build(Mesh& mesh) const = 0;  // at the origin

private:
    QVector3D m_Position;
    QVector3D m_Rotation;
    QVector3D m_Scale{1, 1, 1};
    QColor m_Color;
    int m_Copies = 1;
    QVector3D m_Step;
    QVector3D m_Turn;
};

// Several solids that are placed as one.
class SolidGroup : public Solid {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQmlListProperty<Solid> solids READ Solids)
    Q_CLASSINFO("DefaultProperty", "solids")
public:
    QQmlListProperty<Solid> Solids() { return {this, &m_Solids}; }

protected:
    void Build(Mesh& mesh) const override;

private:
    QList<Solid*> m_Solids;
};

// A box with round edges.
class SolidBox : public Solid {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QVector3D size MEMBER m_Size)
    Q_PROPERTY(float radius MEMBER m_Radius)  // of its edges; half the size makes a ball
    Q_PROPERTY(int steps MEMBER m_Steps)      // in which an edge bends
protected:
    void Build(Mesh& mesh) const override;

private:
    QVector3D m_Size{1, 1, 1};
    float m_Radius = 0.01f;
    int m_Steps = 2;
};

// What comes off a lathe or a potter's wheel: an outline turned around the y axis.
class SolidLathe : public Solid {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString outline MEMBER m_Outline)  // "radius,height radius,height …", from the bottom up
    Q_PROPERTY(int steps MEMBER m_Steps)          // around
protected:
    void Build(Mesh& mesh) const override;

private:
    QString m_Outline;
    int m_Steps = 32;
};

// A pipe or a cable, which bends smoothly through its points.
class SolidTube : public Solid {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString path MEMBER m_Path)  // "x,y,z x,y,z …"
    Q_PROPERTY(float radius MEMBER m_Radius)
protected:
    void Build(Mesh& mesh) const override;

private:
    QString m_Path;
    float m_Radius = 0.01f;
};
